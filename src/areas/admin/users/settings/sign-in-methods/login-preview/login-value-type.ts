import { isUsername, validateEmail, validatePhoneNumber } from '~/platform/texts/typed-texts'

/** What people can type into the field of the sign-in page. */
export type LoginValueType = 'email' | 'phone' | 'username'

/** Of what is allowed, what a value most likely is. */
export function getValueType(value: string, allowedTypes: readonly LoginValueType[]): LoginValueType {
  const [first, ...others] = allowedTypes
  if (first && others.length === 0) return first
  const likely = guess(value)
  return allowedTypes.includes(likely) ? likely : (first ?? 'username')
}

/** Phone numbers count with their country's number only. */
export const isInputValid = (value: string, type: LoginValueType): boolean => validators[type](value)

const validators = { email: validateEmail, phone: validatePhoneNumber, username: isUsername }

function guess(value: string): LoginValueType {
  if (value.includes('@')) return 'email'
  return /^\+?\d+$/.test(value) || validatePhoneNumber(value) ? 'phone' : 'username'
}
