import { isGuid } from '~/platform/guids'

/** What a field holds, for people to read: tokens, keys and passwords are left out. */
export const hideSecret = (name: string, value: string): string =>
  secretNames.test(name) || isSecret(value) ? '•••' : value

const secretNames =
  /token|secret|passw|session|signature|credential|jwt|api-?key|^(auth|authorization|code|key|pwd|sig)$/i

/** Also what stands in an address within the value. */
const isSecret = (value: string) =>
  /(token|secret|passw|session|jwt|key)\w*(=|%3d)/i.test(value) ||
  (value.match(/[\w.~+-]{24,}/g) ?? []).some((part) => !isGuid(part) && /\d/.test(part) && /[a-z]/i.test(part))
