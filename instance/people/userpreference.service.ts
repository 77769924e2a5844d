import type { UserPreference } from '~/data/preferences/user-preference'
import { defineService } from '../core/service'
import { merge } from '../core/table'

/** What people have chosen for themselves. */
export const service = defineService({
  operations: {
    'GET /users/me': ({ me }) => me.preferences ?? {},
    'PATCH /users/me': ({ data, me, login, body }) => {
      const changes = body<UserPreference>()
      const { preferences = {} } = data.people.change(me.id, { preferences: merge(me.preferences ?? {}, changes) })
      // From now on the login's tokens name this language.
      if (changes.defaultLanguage) data.logins.change(login.id, { language: changes.defaultLanguage })
      return preferences
    },
  },
})
