import type { User } from '~/data/users/user'

/** Opens a new e-mail to these people, without those who don't show their address. */
export const mailTo = (people: readonly Pick<User, 'email'>[]): string =>
  `mailto:${people.flatMap(({ email }) => (email ? [encodeURIComponent(email)] : [])).join()}`

export const callTo = (phoneNumber: string): string => `tel:${phoneNumber.replaceAll(/[^+\d]/g, '')}`
