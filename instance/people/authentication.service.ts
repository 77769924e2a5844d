import { singleSignOn } from '../accounts/single-sign-on'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'

const shortestPassword = 8

/** By what people prove who they are. Their passwords are as made up as they are, so only the rules are kept. */
export const service = defineService({
  operations: {
    'GET /authenticationType': ({ data }) => {
      const { authentication } = singleSignOn(data)
      return { externalProvider: authentication === 'Off' ? 'Off' : `Sso${authentication}` }
    },
    'GET /configuration': () => ({ passwordLength: shortestPassword }),
    'POST /me/password/validate': ({ body }) => insistOnLength(body<{ password?: string }>().password),
    'PATCH /me/password': ({ body }) => insistOnLength(body<{ newPassword?: string }>().newPassword),
  },
})

function insistOnLength(password = ''): void {
  if (password.length < shortestPassword)
    throw new Refusal(400, `A password has at least ${shortestPassword} characters.`)
}
