import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import type { PlayoutTagRule, TagRule } from '~/data/playlists/playout-property'
import { Button } from '~/kit/buttons/button'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { ComboBox } from '~/kit/fields/combo-box'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { findChoice, fixedChoices, inheritedChoice, noRule, type RuleChoice, templateChoice } from './rule-choices'
import * as styles from './tag-rules.css'

const { ContentTag, DeviceTag } = RAZEnums.TagRuleType

/** What the rules are about. */
export interface RuleSubject {
  /** It can go back to what it inherits, also when that is nothing. */
  isInheritedContent?: boolean
  contentTags?: readonly string[]
  /** Whose displays count. */
  channelId?: string
}

interface Props extends RuleSubject {
  value: PlayoutTagRule | null | undefined
  /** What holds without rules of its own: those of the folder that a content came with, for example. */
  inherited?: PlayoutTagRule | null
  onChange: (rule: PlayoutTagRule) => void
}

/** On which displays something plays, by tags: all, those with the tags of the content, or those that rules let through. */
export function RazPlayoutTagRules({
  value,
  inherited,
  isInheritedContent = false,
  contentTags = [],
  channelId,
  onChange,
}: Props) {
  const own = value?.tagRules.length ? value : undefined
  const byDefault = isInheritedContent || inherited?.tagRules.length ? inheritedChoice(inherited) : undefined
  const chosen = findChoice(own) ?? byDefault ?? noRule()
  const applied = own ?? inherited

  const report = ({ template, tagRules }: Pick<RuleChoice, 'template' | 'tagRules'>) =>
    onChange({
      isDisabled: false,
      ...(template && { tagRuleTemplateId: template.id, tagRuleTemplateName: template.name }),
      tagRules: template?.tagRules ?? tagRules,
    })
  const saved = findChoice(own)?.template
  /** Saved rules, which other contents may have too, or else those of this one alone. */
  const edit = async (template?: typeof saved) => {
    const isOfDisplays = own?.tagRules[0]?.valueType === DeviceTag
    const tagRules = isOfDisplays && !saved ? own.tagRules : []
    // To leave the dialog is one thing, to delete the rules in it another. Only the first rejects.
    const asked = modalService.openCustom({
      component: 'razPlayoutCustomTagRulesModal',
      size: 'playout-custom-tag-rules',
      resolve: { model: { channelId, ...(template ? { template } : { tagRules }) } },
    })
    await asked.then(
      (answer) => report(answer?.template ? templateChoice(answer.template) : { tagRules: [], ...(answer ?? freed()) }),
      () => {},
    )
  }
  const freed = () => ({ tagRules: byDefault ? [] : noRule().tagRules })

  return (
    <div>
      <ComboBox<RuleChoice>
        label={t('TAG_RULES.LABELS.FIELD', 'Displays')}
        value={chosen}
        onChange={(choice) => {
          if (!choice || !('tagRules' in choice)) return
          if (choice.isCustom) void edit()
          else report(choice)
        }}
        retrieveItemsAsync={(keywords) => findChoices(keywords, byDefault)}
      />
      <Description rules={applied?.tagRules} contentTags={contentTags} onEdit={own && (() => void edit(saved))} />
    </div>
  )
}

/** The usual choices and the rules that were saved last; for a search, those that it finds. */
async function findChoices(keywords: string, byDefault: RuleChoice | undefined): Promise<RuleChoice[]> {
  const fixed = [...(byDefault ? [byDefault] : []), ...fixedChoices()]
  try {
    const { items } = await playlistService.getTagRuleTemplates({ start: 0, limit: 5, sortBy: '-updatedAt', keywords })
    const heading = { label: t('TAG_RULES.LABELS.RECENT', 'Recent Tag Rules'), _isGroup: true, tagRules: [] }
    const saved = items.length > 0 ? [heading, ...items.map(templateChoice)] : []
    return keywords ? saved : [...fixed, ...saved]
  } catch {
    notificationHelper.showError(t('TAG_RULES.ERRORS.TEMPLATES_NOT_READ', 'Error getting custom tag rule templates'))
    return fixed
  }
}

interface DescriptionProps {
  rules: readonly TagRule[] | undefined
  contentTags: readonly string[]
  onEdit: (() => void) | undefined
}

/** What the choice comes down to. */
function Description({ rules = [], contentTags, onEdit }: DescriptionProps) {
  const kind = rules[0]?.valueType
  if (kind === ContentTag)
    return (
      <p className={styles.description}>
        {contentTags.length > 0
          ? arrayToLabel(contentTags)
          : t('TAG_RULES.LABELS.NO_CONTENT_TAGS', 'This content has no content tags')}
      </p>
    )
  if (kind !== DeviceTag) return null
  return (
    <div className={styles.description}>
      <span>
        <InlineMarkup text={playlistHelper.getTagRulesLabel(rules) ?? ''} />
      </span>
      {onEdit && (
        <Button category="icon" size="small" onClick={onEdit}>
          {t('COMMON.ACTIONS.EDIT', 'Edit')}
        </Button>
      )}
    </div>
  )
}
