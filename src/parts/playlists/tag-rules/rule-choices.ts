import type { TagRuleTemplate } from '~/data/playlists/playlist'
import type { PlayoutTagRule, TagRule } from '~/data/playlists/playout-property'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

const { ContentTag, None } = RAZEnums.TagRuleType
const { Contain, Equal } = RAZEnums.TagRuleOperator

type SavedRules = Pick<TagRuleTemplate, 'id' | 'name' | 'tagRules'>

/** Something that says on which displays a content plays. */
export interface RuleChoice extends SuggestionRow {
  /** What is stored when people choose it. Nothing for what is inherited. */
  tagRules: TagRule[]
  template?: SavedRules
  /** People make the rules themselves. */
  isCustom?: boolean
}

/** Says so also where a folder or a channel has rules. */
export const noRule = (): RuleChoice => ({
  id: 'none',
  label: t('TAG_RULES.CHOICES.NONE', 'Every display'),
  tagRules: [{ valueType: None }],
})

export const fixedChoices = (): RuleChoice[] => [
  noRule(),
  {
    id: 'all content tags',
    label: t('TAG_RULES.CHOICES.ALL_CONTENT_TAGS', 'Displays with all tags of the content'),
    tagRules: [{ valueType: ContentTag, operator: Equal }],
  },
  {
    id: 'any content tag',
    label: t('TAG_RULES.CHOICES.ANY_CONTENT_TAG', 'Displays with any tag of the content'),
    tagRules: [{ valueType: ContentTag, operator: Contain }],
  },
  { id: 'custom', label: t('TAG_RULES.CHOICES.CUSTOM', 'Displays by their own tags…'), isCustom: true, tagRules: [] },
]

export const templateChoice = (template: SavedRules): RuleChoice => ({
  id: template.id,
  label: template.name,
  template,
  tagRules: template.tagRules,
})

/** What stands for rules: the saved ones that they come from, or else the first of them decides. */
export function findChoice(rule: PlayoutTagRule | null | undefined): RuleChoice | undefined {
  const { tagRuleTemplateId: id, tagRuleTemplateName: name = '', tagRules = [] } = rule ?? {}
  const [first] = tagRules
  if (!first) return undefined
  if (id) return templateChoice({ id, name, tagRules })
  const [none, all, any, custom] = fixedChoices()
  if (first.valueType === None) return none
  if (first.valueType === ContentTag) return first.operator === Equal ? all : any
  return custom
}

/** The way back to what holds without rules of one's own. */
export function inheritedChoice(rule: PlayoutTagRule | null | undefined): RuleChoice {
  const { label } = findChoice(rule) ?? noRule()
  return {
    id: 'inherited',
    label: t('PLAYOUT.LABELS.DEFAULT', '{{value}} (default)', { value: label?.replace('…', '') ?? '' }),
    tagRules: [],
  }
}
