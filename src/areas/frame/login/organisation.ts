import type { StoredUser } from '~/platform/phone/mobile-app'

/** A picture and its colour for each organisation, always the same, so that people tell their logins apart at a glance. */
export function getScene({ accountId, serverUrl }: Pick<StoredUser, 'accountId' | 'serverUrl'>): {
  picture: string
  tint: string
} {
  const name = `${serverUrl} ${accountId}`
  const sum = [...name].reduce((total, character) => total + character.charCodeAt(0), 0)
  const { banner, tint } = scenes[sum % scenes.length] ?? scenes[0]
  return { picture: `images/raz-stock-banner-images/RAZ-Banner-${banner}.png`, tint }
}

const scenes = [
  { banner: 8, tint: '#c0401c' },
  { banner: 7, tint: '#0a5beb' },
  { banner: 2, tint: '#008a5c' },
  { banner: 17, tint: '#7a5bc4' },
  { banner: 13, tint: '#008387' },
  { banner: 12, tint: '#b87d00' },
] as const
