import type { ComponentType } from 'react'
import type { PublishedSource, ReachedSource } from '~/data/publishing/editor-source'
import { lazyPart } from '~/kit/overlays/lazy-part'
import type { ChatSource } from './dialogs'

/**
 * What the forms behind the editor's tabs are drawn with. They stay when people open another tab, and the editor counts
 * again by itself as soon as `channelEvents` tell of a change.
 */
export interface PublishingFormProps<Source = PublishedSource> {
  /** As it was last read: a new record after each change. Nobody changes it. */
  source: Source
  /** People can look, and change nothing. */
  isReadOnly: boolean
}

interface DisplaysProps {
  /** To be called once the first page of the list is there. The editor then looks whether it is right. */
  onFirstPage(): void
}

interface Forms {
  /** The displays, and the people, that a channel or a group is published to. */
  device: ComponentType<PublishingFormProps & DisplaysProps>
  user: ComponentType<PublishingFormProps>
  /** Mails about a channel, below its people. */
  email: ComponentType<PublishingFormProps<ChatSource>>
  app: ComponentType<PublishingFormProps<ChatSource>>
  employeeapp: ComponentType<PublishingFormProps<ChatSource>>
  /** The only channel of a display, which its administrators choose. */
  singlechannel: ComponentType<PublishingFormProps<ReachedSource>>
}

/** Each is loaded when it is first shown: device: lazyPart(() => import('./targets/device-form')). Without one there is no tab. */
export const forms: Partial<Forms> = {
  singlechannel: lazyPart(() => import('./only-channel')),
  device: lazyPart(() => import('./targets/device-form')),
  user: lazyPart(() => import('./targets/user-form')),
  email: lazyPart(() => import('./mail/email-form')),
  app: lazyPart(() => import('./chats/chat-form')),
  employeeapp: lazyPart(() => import('./employee-app/employee-app-form')),
}
