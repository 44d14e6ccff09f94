import { startSupportChat } from './supportChat';

it('a build without the library of the support chat goes without the chat, and tells the developer', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await startSupportChat('app key', 'access key');
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('react-native.config.js'));
});
