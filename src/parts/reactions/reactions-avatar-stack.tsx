import { userProfileHelper } from '~/data/users/user-profile-helper'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { bold, text } from '~/kit/styles/text.css'
import { stack } from '~/kit/styles/arranging.css'
import { useReactions } from '~/parts/posts/cache/reactions'
import { formatCompactCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

interface Props {
  contentId: string
  /** How many have reacted: the faces come page by page. */
  total: number
  titleSize: 'medium' | 'large'
  /** Somebody wants to see the others too. */
  onMoreButtonClick(): void
}

/** The faces of those who reacted last. */
export function ReactionsAvatarStack({ contentId, total, titleSize, onMoreButtonClick }: Props) {
  const { data } = useReactions({ contentId, reactionType: '', isOpen: true })
  const items = data?.items ?? []
  if (items.length === 0) return null
  return (
    <section className={stack}>
      <h3 className={`${text[titleSize === 'medium' ? 'bodyMd' : 'bodyLg']} ${bold}`}>
        {t('COMMON.SOCIAL.REACTIONS', 'Reactions')} {formatCompactCount(total)}
      </h3>
      <AvatarStack
        isSpread
        items={items.map(({ userId, userName, userProfileImage }) => ({
          id: userId,
          text: userName,
          url: userProfileImage,
        }))}
        maxAvatars={12}
        total={total}
        onAvatarClick={(userId) => void userProfileHelper.goToUserProfile(userId)}
        onMoreButtonClick={onMoreButtonClick}
      />
    </section>
  )
}
