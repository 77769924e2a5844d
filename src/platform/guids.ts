import { RAZEnums } from './enums/raz-enums'
import { getRandomValue } from './random'

/** A new id of the form that servers use. Browsers have one of their own only on https pages. */
export const generateGuid = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replaceAll(/[xy]/g, (place) => {
    const digit = Math.floor(getRandomValue() * 16)
    return (place === 'x' ? digit : (digit & 3) | 8).toString(16)
  })

/** Braces around it are fine, unless they are ruled out. */
export const isGuid = (text: string | null | undefined, mayHaveBraces = true): boolean =>
  (mayHaveBraces ? inBraces : bare).test(text ?? '')

const bare = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i
const inBraces = /^\{?[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}\}?$/i

/** As servers write it. People and programs also write ids in capitals and in braces, and mean the same. */
export const bareId = (id: string): string => id.replaceAll(/[{}]/g, '').toLowerCase()

/** What servers send and take where there is no id. */
export const emptyGuid = (): string => RAZEnums.Guid.Empty

/** Whether an id or a text is missing. 0 and false are there. */
export const isEmpty = (value: unknown): boolean =>
  value === undefined || value === null || value === '' || value === emptyGuid()
