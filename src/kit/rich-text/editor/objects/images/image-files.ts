/** In bytes. */
export const maxImageSize = 25_000_000

/** For a file chooser. */
export const getImageAcceptTypes = (): string =>
  ['png', 'jpg', 'jpeg', 'webp', 'gif', 'svg+xml'].map((type) => `image/${type}`).join(', ')
