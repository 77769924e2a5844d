import { findLogin } from '../core/logins'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { sendFile } from './contents.service'

/** An older page. Browsers send no header for a link, so the token stands in the address. */
export const service = defineService({
  openOperations: {
    'GET /download.aspx': async ({ data, query }) => {
      if (!findLogin(query.t, data)) throw new Refusal(401)
      const { id = '' } = query
      const { fileName } = data.contents.get(id)
      const file = await sendFile({ data, params: { id } })
      const headers = new Headers(file.headers)
      headers.set('Content-Disposition', `attachment; filename*=UTF-8''${encodeURIComponent(fileName)}`)
      return new Response(file.body, { headers })
    },
  },
})
