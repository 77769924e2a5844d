import type { Organisation } from '../core/data'
import { craftTopic, runners } from '../feeds/pellandry'
import { jonas, maya } from '../people/pellandry'
import { birch } from '../places/pellandry-rooms'
import { postNamed } from '../posts/post'
import { mention, type Mention } from './stored-mention'

export const mentions: Mention[] = [
  mention('Maya', 'user', maya.id),
  mention('Jonas', 'user', jonas.id),
  mention('Desks', 'page', postNamed('How to book a desk')),
  mention('Runners', 'feed', runners),
  mention('Craft', 'feed', craftTopic),
  mention('Summer party', 'event', postNamed('Summer starts on the roof')),
  mention('Birch', 'resource', birch),
  mention('Deleted page', 'page', postNamed('Fax numbers')),
  mention('Unpublished page', 'page', postNamed('Parking at the mill')),
  mention('Forbidden page', 'page', postNamed('Minutes of March')),
]

export const records: Organisation = { mentions }
