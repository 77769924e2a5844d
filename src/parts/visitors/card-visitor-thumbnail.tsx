import type { InvitationVisitor } from '~/data/visitors/visit'
import { Avatar } from '~/kit/media/avatar'
import { AvatarStack } from '~/kit/media/avatar-stack'

type Face = Pick<InvitationVisitor, 'id' | 'fullName' | 'thumbnail'>

interface Props {
  /** One visitor, or all of a visit. */
  model: Face | readonly Face[]
  /** In pixels. */
  size?: number
  /** How many faces of a party are shown. */
  options?: { maxAvatars?: number }
}

/** The faces of those who come. Their names stand beside it. */
export function CardVisitorThumbnail({ model, size = 40, options = {} }: Props) {
  const visitors = 'length' in model ? model : [model]
  const [first] = visitors
  if (!first) return null
  if (visitors.length === 1) return <Avatar url={first.thumbnail} text={first.fullName} size={size} isDecorative />
  return (
    <AvatarStack
      size={size}
      maxAvatars={options.maxAvatars ?? 3}
      items={visitors.map(({ id, fullName = '', thumbnail: url }) => ({ id, text: fullName, url }))}
    />
  )
}
