import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { createRuleConverter, toSentRules } from './rule-converter'
import type { SentRule } from './rule-search'
import type { RulesCriteria, UserRule } from './target-rules'

const { TargetType } = BroadcastEnums
const { ResourceType } = RAZEnums

/** Rules that choose people: by themselves, by their groups and by the audiences that they are part of. */
export const userCustomRuleHelper = {
  ...createRuleConverter<UserRule>({
    kinds: [
      {
        targetType: TargetType.UserId,
        member: 'user',
        tagType: 'user',
        type: ResourceType.User,
        isMarked: ({ userType }) => userType === 'User',
      },
      {
        targetType: TargetType.UserGroupId,
        member: 'userGroup',
        tagType: 'user-group',
        type: ResourceType.UserGroup,
        isMarked: ({ userType }) => userType === 'UserGroup',
      },
      {
        targetType: TargetType.AudienceId,
        member: 'audience',
        tagType: 'audience',
        type: ResourceType.Audience,
        isMarked: ({ userType }) => userType === 'Audience',
      },
    ],
    targetsOf: ({ users }) => users,
    makeRule: (operator, users) => ({ operator, users }),
  }),

  convertToUserRules: (rules: RulesCriteria): SentRule[] => toSentRules(rules),
}
