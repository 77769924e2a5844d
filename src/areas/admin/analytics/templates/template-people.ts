import type { ReportTemplate, TemplateRule, TemplateTarget } from '~/data/reports/report'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReportEnums } from '~/platform/enums/report-enums'

const { UserGroupId, UserId } = ReportEnums.TargetType

/** The people and groups who may use a template. Nobody is named where everybody may. */
export const findTemplateTargets = ({ rules }: Pick<ReportTemplate, 'rules'>): TemplateTarget[] =>
  rules?.[0]?.filters[0]?.criteria ?? []

export const writeRules = (targets: readonly TemplateTarget[]): TemplateRule[] =>
  targets.length === 0
    ? []
    : [
        {
          filters: [{ criteria: targets.map(({ operator, targetType, value }) => ({ operator, targetType, value })) }],
        },
      ]

/** The same for a `UserTagsInput`. */
export const convertTemplateRulesToUserTagsModel = (targets: readonly TemplateTarget[]): TargetTag[] =>
  targets.map(({ value: id, targetType, user, userGroup }) =>
    targetType === UserGroupId
      ? targetTag({ id, name: userGroup?.name ?? '', tagType: 'user-group', type: RAZEnums.ResourceType.UserGroup })
      : targetTag({
          id,
          name: user?.name ?? '',
          tagType: 'user',
          type: RAZEnums.ResourceType.User,
          icon: user && { name: user.name, thumbnail: user.avatar?.url },
        }),
  )

export const convertTagsToTargets = (tags: readonly TargetTag[]): TemplateTarget[] =>
  tags.map(({ id, name, tagType, userType, icon }) =>
    tagType === 'user' || userType === 'User'
      ? {
          operator: 'Equals',
          targetType: UserId,
          value: id,
          user: { name, ...(icon?.thumbnail && { avatar: { url: icon.thumbnail } }) },
        }
      : { operator: 'Equals', targetType: UserGroupId, value: id, userGroup: { name } },
  )
