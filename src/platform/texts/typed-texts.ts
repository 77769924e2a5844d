// What people type into fields, and whether it can be right.
import { isEmptyOrUndefined } from '~/platform/emptiness'
import { loadOnce } from '~/platform/load-once'

export const validateEmail = (text: string): boolean => email.test(text)

/** Names begin with a letter, and have 3 to 30 letters and digits, with at most one full stop between them. */
export const isUsername = (text: string): boolean => username.test(text)

export const validateUsernameOrEmail = (text: string): boolean => isUsername(text) || validateEmail(text)

/** Knows the numbers of all countries. It is large, so it comes with the first field for one. */
export const phoneNumbers = loadOnce(() => import('libphonenumber-js/min'))

/** Takes international numbers only, with their "+". Until the library is there, their shape alone counts. */
export const validatePhoneNumber = (text: string): boolean =>
  phoneNumbers.result?.isValidPhoneNumber(text) ?? /^\+[1-9]\d{6,14}$/.test(text.replaceAll(/[\s().-]/g, ''))

/** Servers may leave the "+" out that makes a number international. */
export function addPlusCharacterToPhoneNumber<T>(phone: T): T | string {
  return isEmptyOrUndefined(phone) || String(phone).includes('+') ? phone : `+${String(phone)}`
}

/** Whether a text can stand in a field for whole numbers. An empty one can. */
export const isNumber = (text: string): boolean => /^\d*$/.test(text)

export const isBackspaceOrDelete = (keyCode: number): boolean => keyCode === 8 || keyCode === 46

export const isAlphanumeric = (text: string): boolean => /^[a-z\d]+$/i.test(text)

export function isValidRegex(text: string): boolean {
  try {
    return Boolean(new RegExp(text))
  } catch {
    return false
  }
}

/**
 * Whether a text has the form that somebody has asked for. Of some patterns, such as "^(\w+ ?)+$", each further letter
 * doubles the time when the text doesn't fit, until the page hangs. So it is tried on ever more of the text, and whoever
 * sends a text that would take too long hears from the server.
 */
export function fitsPattern(text: string, pattern: string): boolean {
  const expression = new RegExp(pattern)
  for (let length = 1; length < text.length; length++) {
    const start = performance.now()
    // The last character fits nothing.
    expression.test(`${text.slice(0, length)}\0`)
    if (performance.now() - start > 20) return true
  }
  return expression.test(text)
}

const username = /^(?=.{3,30}$)[a-z][a-z\d]*(?:\.[a-z\d]+)?$/i

const atom = "[a-z\\d!#$%&'*+/=?^_`{|}~-]+"
const quotedText = '"(?:[!#-[\\]-~]|\\\\[\\t -~])*"'
const label = '[a-z\\d](?:[a-z\\d-]*[a-z\\d])?'
const byte = '(?:25[0-5]|2[0-4]\\d|1?\\d?\\d)'
const host = `(?:${label}\\.)+${label}`
const email = new RegExp(
  `^(?:${atom}(?:\\.${atom})*|${quotedText})@(?:${host}|\\[(?:${byte}(?:\\.${byte}){3}|${label}:[!-Z^-~]+)\\])$`,
  'i',
)
