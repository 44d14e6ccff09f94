export const ShareRoot = () => null;
