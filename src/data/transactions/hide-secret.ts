/** What a field holds, for people to read: tokens, keys and passwords are left out. */
export const hideSecret = (name: string, value: string): string =>
  secretNames.test(name) || isSecret(value) ? '•••' : value

const secretNames =
  /token|secret|passw|session_?(id|key)?$|signature|credential|jwt|api-?key|^(auth|authorization|code|key|pwd|sig)$/i

/** Also what stands in an address within the value. Ids are long too, but no secrets. */
const isSecret = (value: string) =>
  /(token|secret|passw|session|jwt|key)\w*(=|%3d)/i.test(value) ||
  /eyJ[\w-]+\./.test(value) ||
  (value.replaceAll(ids, '').match(/[\w.~+-]{40,}/g) ?? []).some((part) => /\d/.test(part) && /[a-z]/i.test(part))

const ids = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/gi
