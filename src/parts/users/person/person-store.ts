import { observable } from 'mobx'
import { readCoverPhoto } from '~/data/users/own-page'
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { userUIService } from '~/data/users/user-ui-service'
import { tintOfPicture } from '~/kit/media/picture-tint'
import { change } from '~/platform/records'
import { latest } from '~/platform/requests/task'

export type PersonStore = ReturnType<typeof createPersonStore>

/** One person as the screen shows them. They are read again whenever somebody has changed them. */
export function createPersonStore(id: string) {
  const store = observable(
    {
      person: undefined as User | undefined,
      cover: undefined as Cover | undefined,
      failure: undefined as unknown,

      async load(): Promise<void> {
        change(store, { failure: undefined })
        try {
          const [person, cover] = await read()
          change(store, { person, cover })
        } catch (failure) {
          change(store, { failure })
        }
      },

      /** Reads the person, and follows their changes until it is told to stop. */
      open(): () => void {
        void store.load()
        return userUIService.subscribe(({ item }) => {
          if ([item].flat().some((changed) => changed.id === id)) void store.load()
        })
      },
    },
    undefined,
    { deep: false },
  )
  const read = latest(() => Promise.all([userService.getProfileUser(id), readCover(id)]))
  return store
}

interface Cover {
  url?: string
  tint?: string | undefined
}

/** A person can be shown without it. */
async function readCover(id: string): Promise<Cover> {
  try {
    const url = await readCoverPhoto(id, 1200, 540)
    return { url, tint: await tintOfPicture(url) }
  } catch {
    return {}
  }
}
