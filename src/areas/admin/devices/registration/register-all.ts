import { t } from '~/platform/texts/texts'

/** On the button that registers the displays of a file. */
export const nameOfRegisterAll = (number: number): string =>
  number === 0
    ? t('DEVICES.REGISTRATION.REGISTER_SOME', 'Register displays')
    : number === 1
      ? t('DEVICES.REGISTRATION.REGISTER_ONE', 'Register 1 display')
      : t('DEVICES.REGISTRATION.REGISTER_ALL', 'Register {{number}} displays', { number })
