import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { signSessionToken } from '../core/tokens'

/** The one password of everybody, so that scripts can sign in without the page. */
const password = 'pellandry'

/** Ends logins, and starts those that need no page. */
export const service = defineService({
  operations: {
    'POST /logout': ({ data, login, origin }) => {
      data.logins.change(login.id, { hasEnded: true })
      return { redirectUrl: origin }
    },
    // The account has no domain of its own.
    'GET /credentialsdomain': () => ({ domain: '' }),
  },
  openOperations: {
    'POST /accesstoken': ({ data, body }) => {
      const { Username, Password } = body<Record<string, string>>()
      const person = data.people.all().find(({ email }) => email === Username)
      if (!person || Password !== password) throw new Refusal(401)
      return { accessToken: signSessionToken(person.id) }
    },
  },
})
