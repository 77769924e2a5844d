import type { LoginOption } from '~/data/users/login-configuration'
import { identityPath } from '~/platform/requests/service-segments'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService } from '../core/service'

/** How the people of the account sign in. */
export const service = defineService(identityPath, {
  operations: {
    'GET /auth/v2/account/login/configuration': ({ data }) => data.loginConfiguration,
    'POST /auth/v2/account/login/configuration': ({ data, me, body }) => {
      if (!hasRight(me, '#')) throw new Refusal(403)
      const { currentConfigurations, availableOptions } = data.loginConfiguration
      const loginOptions = body<{ loginOptions: LoginOption[] }>().loginOptions.map((option) => ({
        ...availableOptions.find(({ type }) => type === option.type),
        ...option,
      }))
      return Object.assign(currentConfigurations, { loginOptions })
    },
  },
})
