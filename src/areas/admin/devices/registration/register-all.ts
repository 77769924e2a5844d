import { t } from '~/platform/texts/texts'

/** On the button that registers the displays of a file. */
export const nameOfRegisterAll = (number: number): string =>
  number === 0
    ? t('DEVICES.REGISTRATION.REGISTER_SOME', 'Register displays')
    : t('DEVICES.REGISTRATION.REGISTER_ALL', 'Register {{number | one: # display | other: # displays}}', { number })
