import { resourceTagType } from '~/data/publishing/labels'
import { groupNames } from './labels'
import type { Target, TargetTag } from './target'

interface WithPicture {
  name: string
  avatar?: string | null
}
export type GivenTarget = Target & Partial<TargetTag> & WithPicture & { user?: WithPicture | null }

/** The tag for a target of which somebody else may have said less. */
export function targetTag(target: GivenTarget): TargetTag {
  const { tagType = resourceTagType(target.type), icon, group, user } = target
  const { name, avatar } = user ?? target
  const face = avatar ? { name, thumbnail: avatar } : undefined
  return { ...target, tagType, icon: icon ?? face, group: group ?? groupNames()[tagType] }
}
