import { html } from 'hono/html'
import type { Channel } from '../channels/channel'
import { htmlDocument } from '../core/html-document'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import type { PlayedItem } from '../playlists/playlist-items'

/** What people find in their inbox: the newest of a channel. Tables, since mail programs know little else. */
export const writeMail = ({ name, caption }: Channel, items: PlayedItem[], { origin }: Pick<Call, 'origin'>) =>
  htmlDocument({
    title: name,
    head: html``,
    body: html`<body style="margin: 0; background: #edf2f7; font-family: Lato, Helvetica, Arial, sans-serif">
      <table role="presentation" width="100%" cellpadding="0" cellspacing="0">
        <tr>
          <td align="center" style="padding: 24px 12px">
            <table role="presentation" width="100%" style="max-width: 560px; background: #fff; border-radius: 20px">
              <tr>
                <td style="padding: 28px 28px 8px">
                  <h1 style="margin: 0; font-size: 26px; color: #1e293b">${name}</h1>
                  <p style="margin: 4px 0 0; color: #475369">${caption}</p>
                </td>
              </tr>
              ${items.map((item) => entryOf(item, origin))}
              <tr>
                <td style="padding: 12px 28px 28px; color: #68768d; font-size: 13px">
                  You get this because you follow ${name}.
                </td>
              </tr>
            </table>
          </td>
        </tr>
      </table>
    </body>`,
  })

function entryOf({ id, name, description, content, postType }: PlayedItem, origin: string) {
  const picture = content && pictureOf(content, { origin }, 'image-mid')
  return html`<tr>
    <td style="padding: 16px 28px">
      ${picture ? html`<img src="${picture.url}" alt="" width="100%" style="border-radius: 12px; display: block" />` : ''}
      <h2 style="margin: 12px 0 4px; font-size: 19px">
        <a href="${origin}/console/#!/browse/${postType ? `post/${id}` : 'home'}" style="color: #0a5beb">${name}</a>
      </h2>
      <p style="margin: 0; color: #333f55; line-height: 1.5">${description ?? ''}</p>
    </td>
  </tr>`
}
