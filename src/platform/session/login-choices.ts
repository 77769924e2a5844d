import { singleBytes, tabRecord } from '~/platform/storage/tab-record'

const prefix = 'choice '

/** What somebody has chosen on a screen. This tab keeps it until they sign out, also when the page loads again. */
export function loginChoice<T extends object>(name: string) {
  const { read, write } = tabRecord<T>(`${prefix}${name}`, singleBytes)
  return { read: (): T | undefined => read(), write }
}

/** Whoever signs in next begins afresh. */
export function forgetChoices(): void {
  for (const key of Object.keys(sessionStorage)) if (key.startsWith(prefix)) sessionStorage.removeItem(key)
}
