import Constants from 'expo-constants';
import { localAddress } from './localAddress';

/** What the build was given through the environment (app.config.ts), by name. */
export const buildSettings: Readonly<Record<string, string | undefined>> = Constants.expoConfig?.extra ?? {};

/** A native build keeps its settings; the port comes with the code, from the `npm run dev` that serves both. */
export const localServicesAddress = () => localAddress(process.env.EXPO_PUBLIC_LOCAL_PORT ?? buildSettings.LOCAL_PORT);
