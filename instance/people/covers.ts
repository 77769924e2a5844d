import { idOf } from '../core/ids'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import { findSentFile } from '../workspaces/workspace'

declare module '../core/data' {
  interface Records {
    covers: Stored
  }
}

/** The pictures behind people's profiles. Everybody begins with that of the place where they work. */
export const coverOperations: Operations = {
  'GET /profiles/:id/coverphoto': (call) => {
    const { id, homeNetworkId } = call.data.people.get(call.params.id)
    const cover = call.data.covers.find(coverOf(id)) ?? call.data.locations.get(homeNetworkId)
    return pictureOf(cover, call, 'image-mid') ?? {}
  },
  'PUT /profiles/me/coverphoto': (call) => {
    const file = findSentFile(call.body<{ url: string }>().url, call.data)
    if (!file?.type.startsWith('image/')) throw new Refusal(400, { message: 'This isn’t a picture.' })
    keepCover(file, call)
  },
  'DELETE /profiles/me/coverphoto': (call) => keepCover(undefined, call),
}

const coverOf = (personId: string) => idOf(`cover of ${personId}`)

/** Without a picture, the record says that somebody wants none. */
function keepCover(picture: Stored['picture'], { data, me }: Call): void {
  data.covers.add({ ...newRecord(), id: coverOf(me.id), picture })
}
