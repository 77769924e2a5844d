/*
 * Shows by what people may say who they are, and lets those with the right to the account choose
 * other ways.
 */
import type { LoginOption } from '~/data/users/login-configuration'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService } from '../core/service'
import { loginConfiguration } from './login-configuration'

/** How the people of the account sign in. */
export const service = defineService({
  operations: {
    'GET /auth/v2/account/login/configuration': ({ data }) => loginConfiguration(data),
    'POST /auth/v2/account/login/configuration': ({ data, me, body }) => {
      if (!hasRight(me, '#')) throw new Refusal(403)
      const { currentConfigurations, availableOptions } = loginConfiguration(data)
      // Sent fields win over the standard ones of the same type: a bare PhoneNumber gets the
      // display name 'Phone number'. An unknown type stays as sent.
      const loginOptions = body<{ loginOptions: LoginOption[] }>().loginOptions.map((option) => ({
        ...availableOptions.find(({ type }) => type === option.type),
        ...option,
      }))
      // The list is replaced whole, so an option that isn't sent is gone.
      return Object.assign(currentConfigurations, { loginOptions })
    },
  },
})
