export const BlockService = { getBlockList: async () => {} };
