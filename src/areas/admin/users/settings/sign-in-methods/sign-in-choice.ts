import type { LoginConfiguration, LoginOption } from '~/data/users/login-configuration'
import { LoginConfigurationEnums } from '~/platform/enums/login-configuration-enums'
import { t } from '~/platform/texts/texts'
import type { LoginValueType } from './login-preview/login-value-type'

/** What somebody makes of the ways to sign in. */
export interface SignInChoice {
  /** By what people may say who they are, the most important first. */
  methods: readonly string[]
  /** What the sign-in page says beside each, by method. */
  prompts: Readonly<Record<string, string>>
}

export const maxMethods = 2

/** Required methods come first, then those in use. There may be more than fit. */
export function listMethods(available: LoginConfiguration['availableOptions'], used: readonly LoginOption[]): string[] {
  const required = available.filter(({ isRequired }) => isRequired)
  return [...new Set([...required, ...used].map(({ type }) => type))]
}

export function readChoice({ availableOptions, currentConfigurations }: LoginConfiguration): SignInChoice {
  const { loginOptions } = currentConfigurations
  return {
    methods: listMethods(availableOptions, loginOptions).slice(0, maxMethods),
    prompts: Object.fromEntries(loginOptions.map(({ type, loginPrompt }) => [type, loginPrompt ?? ''])),
  }
}

/** An empty prompt is left out, and the sign-in page says what it always does. */
export const toLoginOptions = ({ methods, prompts }: SignInChoice): LoginOption[] =>
  methods.map((type) => {
    const loginPrompt = prompts[type]
    return loginPrompt ? { type, loginPrompt } : { type }
  })

/** For the preview, which has names of its own. */
export function toValueType(method: string): LoginValueType {
  const { Email, PhoneNumber } = LoginConfigurationEnums.Methods
  if (method === PhoneNumber) return 'phone'
  return method === Email ? 'email' : 'username'
}

export function getDefaultPrompt(method: string): string {
  const { Email, PhoneNumber, UserName } = LoginConfigurationEnums.Methods
  const prompts: Record<string, string> = {
    [Email]: t('USERS.SIGN_IN.EMAIL_PROMPT', 'Your email address'),
    [PhoneNumber]: t('USERS.SIGN_IN.PHONE_PROMPT', 'Your phone number'),
    [UserName]: t('USERS.SIGN_IN.USER_NAME_PROMPT', 'Your user name'),
  }
  return prompts[method] ?? ''
}
