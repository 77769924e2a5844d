import type { User } from '~/data/users/user'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useCoverPhoto, useProfileUser } from '~/parts/screens/shared-queries'
import { type CardUser, MicroProfileCard } from './micro-profile-card'
import { MicroProfilePopover, type MicroProfilePopoverProps } from './micro-profile-popover'
import { useOpenAfterRest } from './use-open-after-rest'
import { useProfileHref } from './use-profile-href'

export interface MicroProfileProps extends Omit<MicroProfilePopoverProps, 'show' | 'onClose' | 'children'> {
  userId?: string
  /** Whether the pointer is over the person. The card follows a moment later. */
  show?: boolean
}

/**
 * The card of a person that opens while the pointer rests on their name. It belongs inside the element that watches
 * the pointer. Phones have no pointer, so nothing is drawn or loaded there.
 *
 *     <span {...hoverProps}>{author.name}<MicroProfile userId={author.id} show={isHovered} /></span>
 */
export function MicroProfile(properties: MicroProfileProps) {
  return useMediaQuery(mediaQueries.tabletPortrait) ? <WideMicroProfile {...properties} /> : null
}

function WideMicroProfile({ userId, show = false, isCentered = true, horizontalAlign, ...popover }: MicroProfileProps) {
  const card = useProfileCard(userId)
  const [isOpen, close] = useOpenAfterRest(show)

  if (!card) return null
  return (
    <MicroProfilePopover
      {...popover}
      show={isOpen}
      onClose={close}
      isCentered={isCentered && !horizontalAlign}
      horizontalAlign={horizontalAlign}
    >
      {card}
    </MicroProfilePopover>
  )
}

/** Somebody's card, once all of it is there. */
export function useProfileCard(userId: string | undefined) {
  const userProfileHref = useProfileHref(userId)
  const { data: user, isFetching } = useProfileUser({ id: userId })
  const { data: coverPhoto } = useCoverPhoto(userId)
  if (!user || isFetching) return null
  return <MicroProfileCard user={toCardUser(user)} backgroundImageUrl={coverPhoto} userProfileHref={userProfileHref} />
}

const toCardUser = ({ id, name, avatar, email, jobTitle, homeNetworkName }: User): CardUser => ({
  id,
  name,
  avatar,
  email: email || null,
  jobTitle: jobTitle || null,
  location: homeNetworkName,
})
