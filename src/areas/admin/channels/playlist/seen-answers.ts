import { createContext, use, useEffect } from 'react'
import type { ChangeSet } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Task } from '~/platform/requests/task'

interface Changed {
  id: string
  changeSets: readonly ChangeSet[]
}

/** The answers to somebody's own requests that were on show. Once they have been seen, they are out of the way. */
export interface SeenAnswers {
  /** For whatever shows items or folders together with what has become of their changes. */
  noteItems(items: readonly Changed[]): void
  noteFolders(folders: readonly Changed[]): void
  /** Settles when all are gone, or couldn't be taken away: then they show once more. Undefined without any. */
  dismiss(): Promise<unknown> | undefined
}

export function createSeenAnswers(channelId: string): SeenAnswers {
  const seen = new Map<string, () => Task<unknown>>()
  return {
    noteItems: (items) =>
      items
        .filter(hasAnswer)
        .forEach(({ id }) => seen.set(id, () => playlistService.dismissPlaylistItemApproval(channelId, id))),
    noteFolders: (folders) =>
      folders.filter(hasAnswer).forEach(({ id, changeSets: [answer] }) => {
        if (answer) seen.set(id, () => playlistService.dismissPlaylistSourceApproval(channelId, id, answer.id))
      }),
    dismiss() {
      const requests = [...seen.values()]
      seen.clear()
      return requests.length > 0 ? Promise.allSettled(requests.map((send) => send())) : undefined
    },
  }
}

export const hasAnswer = ({ changeSets: [first] }: Changed): boolean =>
  first?.status === RAZEnums.ChangeSetStatus.Approved || first?.status === RAZEnums.ChangeSetStatus.Declined

export const SeenAnswersContext = createContext<SeenAnswers | undefined>(undefined)

/** Nothing for publishers: they decide, and ask for nothing. */
export const useSeenAnswers = () => use(SeenAnswersContext)

/** Whoever has asked for something with this item has seen the answer, once it is on show. */
export function useSeenAnswerTo(item: Changed, isShown: boolean): void {
  const answers = useSeenAnswers()
  useEffect(() => {
    if (isShown) answers?.noteItems([item])
  }, [answers, isShown, item])
}
