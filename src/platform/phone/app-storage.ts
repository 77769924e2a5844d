import { aesDecrypt, aesEncrypt, toBase64 } from './encryption'
import type { AppDetails } from './mobile-app'
import { native } from './native'
import { keepCurrentUserFresh } from './stored-users'

const detailsKey = 'mobileAppDetails'
const passphraseKey = 'mobileAppPassphrase'

let passphrase = ''
/** As text, so that nobody changes what is stored by changing what they have read. */
let stored: string | undefined

/**
 * Reads what the phone remembers. It is encrypted, and only the device's key store knows with what. Rejects when the
 * key store is locked: going on would forget every login.
 */
export async function openAppStorage(): Promise<void> {
  passphrase = await getPassphrase()
  const { value } = await native.Preferences.get({ key: detailsKey })
  stored = value === null ? undefined : decrypt(value)
}

export const appStorage = {
  getDetails: (): AppDetails | undefined => stored && JSON.parse(stored),
  async setDetails(details: AppDetails): Promise<void> {
    stored = JSON.stringify(keepCurrentUserFresh(details))
    await native.Preferences.set({ key: detailsKey, value: aesEncrypt(stored, passphrase) })
  },
}

async function getPassphrase(): Promise<string> {
  const { value: keys } = await native.SecureStoragePlugin.keys()
  if (keys.includes(passphraseKey)) return (await native.SecureStoragePlugin.get({ key: passphraseKey })).value
  const created = toBase64(crypto.getRandomValues(new Uint8Array(32)))
  await native.SecureStoragePlugin.set({ key: passphraseKey, value: created })
  return created
}

/** A backup brings the text to another phone, but not its passphrase. People sign in anew there. */
function decrypt(text: string): string | undefined {
  try {
    return aesDecrypt(text, passphrase)
  } catch {
    console.error('What the app has stored can’t be read')
    return undefined
  }
}
