/*
 * Lists the targets of mentions in posts, each as a kind and the id of what it leads to.
 */
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { craftTopic, runners } from './feeds'
import { maya } from './people'
import { postNamed } from './posts'
import { madeDaysAgo } from './times'

/** A word in a post that leads to somebody or something. */
export interface Mention extends Stored {
  type: 'user' | 'page' | 'story' | 'event' | 'feed'
  /** What it leads to may be gone. */
  resourceId: string
}

export const mentions: Mention[] = [
  mention('Maya', 'user', maya.id),
  mention('Desks', 'page', postNamed('How to book a desk')),
  mention('Runners', 'feed', runners),
  mention('Craft', 'feed', craftTopic),
  mention('Deleted page', 'page', postNamed('Fax numbers')),
  mention('Unpublished page', 'page', postNamed('Parking at the mill')),
  mention('Forbidden page', 'page', postNamed('Minutes of March')),
]

/**
 * A function declaration, because `mentions` calls it further up while the module loads.
 */
function mention(name: string, type: Mention['type'], resourceId: string): Mention {
  // The id comes from the name alone, so names must differ, while two mentions may share a target.
  return { id: idOf(`mention ${name}`), type, resourceId, ...madeDaysAgo(3) }
}
