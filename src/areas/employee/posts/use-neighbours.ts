import { useQuery } from '@tanstack/react-query'
import { type RefObject, useEffect, useEffectEvent } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { findNeighbours, type FoundIn } from '~/data/posts/post-lists'
import { getListedPostState } from '~/data/posts/post-links'
import type { NeighbourContent } from '~/parts/comments/content-navigation'
import { titleOfPost } from '~/parts/posts/post-words'
import { hasLayers } from '~/platform/layers'
import { routerService } from '~/platform/router/router'
import { type OpenInViewer, useTopicPages } from './use-topic-pages'

export interface PlaceInList extends FoundIn {
  ci?: string | number | null
}

interface Options {
  /** Once it is here. */
  post: FeedPost | undefined
  viewer?: { content: RefObject<Element | null>; open: OpenInViewer }
}

/**
 * The posts beside this one in the list that it was opened from, or the pages beside it in its topic. The arrow keys lead
 * there too.
 */
export function useNeighbours(postId: string, { ci, ...found }: PlaceInList, { post, viewer }: Options) {
  const inTopic = useTopicPages(post, found, viewer?.open)
  const { data = {} } = useQuery({
    queryKey: ['postNeighbours', postId, ci, found],
    queryFn: () => findNeighbours(postId, Number(ci) || 0, found),
  })
  const inList = inTopic.isLoading
    ? {}
    : {
        previousContent: toNeighbour(data.previous, found, viewer?.open),
        nextContent: toNeighbour(data.next, found, viewer?.open),
      }
  const neighbours = inTopic.neighbours ?? inList
  useArrowKeys((isForward) => {
    if (viewer ? isInTopDialog(viewer.content.current) : !hasLayers())
      (isForward ? neighbours.nextContent : neighbours.previousContent)?.open?.()
  })
  return neighbours
}

const isInTopDialog = (content: Element | null): boolean =>
  content !== null && [...document.querySelectorAll('[role=dialog]')].at(-1)?.contains(content) === true

function toNeighbour(post: FeedPost | undefined, found: FoundIn, openInViewer?: OpenInViewer) {
  if (!post) return undefined
  const { cgid: groupId, chid: channelId, sort, filter, events, keyword, postTypes } = found
  const usual = getListedPostState(post, { groupId, channelId, sort, filter, events })
  const page = keyword
    ? { state: 'browse.content' as const, params: { ...usual.params, keyword, postTypes: postTypes ?? undefined } }
    : usual
  return {
    id: post.id,
    name: titleOfPost(post),
    href: routerService.getHrefOf(page) ?? '',
    thumbnailUrl: postHelper.getPostCoverImage(post)?.thumbnailUrl,
    // The way back leads to the list, however far somebody has leafed.
    open: () =>
      openInViewer
        ? openInViewer({ postId: post.id, postType: post.postType, post })
        : void routerService.goTo(page, { location: 'replace' }),
  } satisfies NeighbourContent
}

function useArrowKeys(leaf: (isForward: boolean) => void): void {
  const hear = useEffectEvent((event: KeyboardEvent) => {
    const { key, altKey, ctrlKey, metaKey, shiftKey, target } = event
    if (!['ArrowLeft', 'ArrowRight'].includes(key) || altKey || ctrlKey || metaKey || shiftKey) return
    const isTaken = event.defaultPrevented || (target instanceof Element && target.closest(usersOfArrows))
    if (!isTaken) leaf(key === (document.dir === 'rtl' ? 'ArrowLeft' : 'ArrowRight'))
  })
  useEffect(() => {
    const listen = (event: KeyboardEvent) => hear(event)
    document.addEventListener('keydown', listen)
    return () => document.removeEventListener('keydown', listen)
  }, [])
}

/** Where arrows move the cursor, wind a film or choose something. */
const usersOfArrows = [
  'input, textarea, select, video, audio, [contenteditable]:not([contenteditable=false])',
  ...['tab', 'radio', 'slider', 'option', 'gridcell', 'row', 'menuitem', 'textbox'].map((role) => `[role=${role}]`),
].join(', ')
