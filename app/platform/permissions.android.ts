import { PermissionsAndroid, Platform, type Rationale } from 'react-native';

/** From Android 10 on, an app saves its own pictures without asking; asking would be refused unseen. */
const SAVES_WITHOUT_ASKING = 29;

export async function askToSaveFiles(rationale: Rationale): Promise<boolean> {
  if (Number(Platform.Version) >= SAVES_WITHOUT_ASKING) return true;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE, rationale);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
}

void ({ askToSaveFiles } satisfies typeof import('./permissions'));
