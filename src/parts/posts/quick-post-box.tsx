import { ImagePlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { keptPosts } from '~/data/posts/writing/kept-post'
import { userService } from '~/data/users/user-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { Avatar } from '~/kit/media/avatar'
import { whenCalm } from '~/platform/console-state'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import * as styles from './quick-post-box.css'

interface Props {
  /** The channel or community above whose posts it stands. */
  publishTo?: { id: string }
  /** Nobody may choose another place. */
  publishToReadOnly?: boolean
  channelGroupId?: string
  /** In place of the usual composer, with pictures to be chosen at once or without. */
  onWrite?(withPictures: boolean): void
}

/** Looks like the start of a post, and opens the composer. Draw it only where there is one. */
export const QuickPostBox = observer(function QuickPostBox({
  publishTo,
  publishToReadOnly,
  channelGroupId,
  onWrite,
}: Props) {
  const { id = '', name = '' } = authorizationService.getCurrentUser() ?? {}

  useEffect(() => void whenCalm().then(quickPostHelper.prepare), [])

  const write = (autoOpenBrowse = false): void => {
    if (onWrite) return onWrite(autoOpenBrowse)
    const opening = quickPostHelper.openQuickPostModal({
      autoOpenBrowse,
      embedType: autoOpenBrowse ? FeedEnums.EmbedType.Inline : undefined,
      feedId: publishTo?.id,
      isFeedReadOnly: publishToReadOnly,
      channelGroupId,
    })
    // It rejects when they change their mind. Lists hear of the post by themselves.
    opening.catch(() => {})
    return undefined
  }

  return (
    <section className={styles.box} aria-label={t('EMPLOYEEAPP.POSTS.LABELS.NEW_POST', 'New post')}>
      <Avatar url={userService.getUserAvatar(id)} text={name} isDecorative />
      <Pressable className={styles.prompt} onClick={() => write()}>
        {keptPosts.findKind(publishTo?.id ?? channelGroupId ?? '')
          ? t('EMPLOYEEAPP.POSTS.LABELS.GO_ON', 'Go on writing')
          : t('EMPLOYEEAPP.POSTS.LABELS.PROMPT', 'What’s new?')}
      </Pressable>
      <IconButton
        category="blind"
        icon={ImagePlus}
        aria-label={t('EMPLOYEEAPP.POSTS.ACTIONS.ADD_PICTURE', 'Add a picture')}
        onClick={() => write(true)}
      />
    </section>
  )
})
