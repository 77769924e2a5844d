/** What a link from outside asks the client to open. */
export const CrosslaunchEnums = {
  Command: { OpenFeed: 'openfeed', OpenBroadcast: 'openbroadcast' },
} as const
