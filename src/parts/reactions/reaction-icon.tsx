import { Frown, Heart, Laugh, PartyPopper, Smile, ThumbsUp } from 'lucide-react'
import { Icon, type IconProps, type IconShape } from '~/kit/icons/icon'
import { colors } from '~/kit/styles/tokens'

interface Props extends Omit<IconProps, 'path'> {
  /** Such as "love". "likeOutline" stands where the person hasn't reacted. */
  reaction: string
}

/** <ReactionIcon reaction="love" size={16} aria-label="Love" /> */
export function ReactionIcon({ reaction, ...icon }: Props) {
  if (reaction === 'likeOutline') return <Icon path={ThumbsUp} {...icon} />
  const { path, color } = icons[reaction] ?? { path: Smile, color: colors.brand1 }
  return <Icon path={path} strokeColor={color} isTwoTone {...(reaction === 'love' && { fillOpacity: 1 })} {...icon} />
}

/** A face with an open mouth. */
const surprised =
  'M12 2a10 10 0 1 0 0 20a10 10 0 1 0 0 -20M9 9h.01M15 9h.01M12 13.5a2 2.2 0 1 0 0 4.4a2 2.2 0 1 0 0 -4.4'

const icons: Record<string, { path: IconShape; color: string } | undefined> = {
  like: { path: ThumbsUp, color: colors.brand1 },
  love: { path: Heart, color: colors.negative },
  laugh: { path: Laugh, color: colors.warning },
  celebrate: { path: PartyPopper, color: colors.aiPurple },
  surprise: { path: surprised, color: colors.positive },
  sad: { path: Frown, color: colors.brand2 },
}
