/*
 * Edits the rules by which one connector fills one channel, as two views of a single list. The
 * rule that includes by source is drawn as tags, and the others as sentences that are edited in a
 * dialog. Either view reports a whole new list through onChange, with the source rule in front,
 * and the parent holds the result. A connector type that describeSources doesn't know has no tags,
 * and all its rules are sentences.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import type { Connector, OutputRule } from '~/data/feed-connectors/connector'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { Button } from '~/kit/buttons/button'
import { TagInput } from '~/kit/fields/tag-input'
import { stack } from '~/kit/styles/arranging.css'
import { bold, soft } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { loadOnce } from '~/platform/load-once'
import { t } from '~/platform/texts/texts'
import { SentenceList } from '../connector/sentence-list'

interface Props {
  connector: Pick<Connector, 'id' | 'connectorType'>
  rules: readonly OutputRule[]
  onChange(rules: OutputRule[]): void
}
type NamedSource = NonNullable<OutputRule['values']>[number]

const { ConnectorType, Operator, Rule } = FeedConnectorEnums

/** Which sources a channel takes posts from, and which posts of theirs. */
export function ChannelRules({ connector, rules, onChange }: Props) {
  // State holds one loader while the component is mounted, bound to the connector of the first
  // render. To show another connector, the parent has to mount this anew, as the key in the
  // channel dialog does.
  const [sources] = useState(() => loadOnce(() => readSources(connector)))
  const field = describeSources(connector.connectorType)
  const sourceRule = field && rules.find(isSourceRule)
  const chosen = sourceRule?.values ?? []
  // Told apart by identity, not by shape: if a second rule also passes isSourceRule, it stays here
  // as a sentence and isn't lost.
  const others = rules.filter((rule) => rule !== sourceRule)
  // Puts the source rule back in front. Without it, a change to a sentence would drop the chosen
  // sources.
  const withSource = (changed: OutputRule[]) => onChange(sourceRule ? [sourceRule, ...changed] : changed)

  // No tags means no source rule at all. One with an empty list would fail isSourceRule and turn
  // up among the sentences. Tags A and B give a single Include rule with both values, followed by
  // the others.
  const choose = (values: NamedSource[]) =>
    onChange([
      ...(values.length > 0 ? [{ rule: Rule.Include, property: 'Source', operator: Operator.Equals, values }] : []),
      ...others,
    ])
  // The index counts within the others, not within all rules. The button passes 0 while there are
  // none, so rule is undefined and the answer becomes a new rule.
  const edit = async (index: number) => {
    const rule = others[index]
    const changed = await modalService.ask({
      component: 'editConnectorOutputCreateRule',
      size: 'connector-output-create-rule',
      resolve: {
        rule,
        connectorType: connector.connectorType,
        // Those that it has can be kept at least.
        sources: field && (await sources.load().catch(() => rule?.values ?? [])),
      },
    })
    // Without an answer the list stays as it is. With two others and index 1, the second is
    // replaced in its place.
    if (changed) withSource(rule ? others.with(index, changed) : [...others, changed])
  }
  const title = t('CONNECTORS.OUTPUT.RULES', 'Which posts')
  return (
    <>
      {field && (
        <TagInput<NamedSource>
          label={field.label}
          placeholder={chosen.length > 0 ? field.more : field.all}
          suggestsAtOnce
          retrieveItemsAsync={async (typed) =>
            (await sources.load()).filter(({ name }) => name.toLowerCase().includes(typed.trim().toLowerCase()))
          }
          tags={chosen}
          onChange={(tags) =>
            choose(tags.flatMap((tag) => (tag.id === undefined ? [] : [{ id: tag.id, name: tag.name }])))
          }
        />
      )}
      <div className={stack}>
        <span className={bold}>{title}</span>
        {others.length === 0 && (
          <span className={soft}>{t('CONNECTORS.CHANNEL.ALL_POSTS', 'All that come from there.')}</span>
        )}
        <SentenceList
          aria-label={title}
          sentences={others.map(editConnectorHelper.generateRuleLabel)}
          onEdit={(index) => void edit(index)}
          onRemove={(index) => withSource(others.toSpliced(index, 1))}
        />
        {others.length === 0 && (
          <div>
            <Button category="blind" size="small" icon={Plus} onClick={() => void edit(0)}>
              {t('CONNECTORS.OUTPUT.ADD_RULE', 'Add a rule')}
            </Button>
          </div>
        )}
      </div>
    </>
  )
}

/**
 * Operator and values count as well: a rule that excludes by source, or includes with no values,
 * can't be shown as tags.
 */
const isSourceRule = ({ rule, property, operator, values = [] }: OutputRule) =>
  rule === Rule.Include && property === 'Source' && operator === Operator.Equals && values.length > 0

/** The pages of an intranet come through its channels. */
async function readSources({ id, connectorType }: Props['connector']): Promise<NamedSource[]> {
  // Pages are left out for Tovrin alone. A source without a display name goes by its id, so the
  // search always has a text to compare.
  const sources = await feedConnectorApiService.getConnectorSources(id)
  return sources
    .filter(({ type }) => connectorType !== ConnectorType.Tovrin || type !== 'pages')
    .map((source) => ({ id: source.id, name: source.displayName ?? source.id }))
}

/** Other connectors have a single source. */
const describeSources = (type: Connector['connectorType']) =>
  ({
    [ConnectorType.Tovrin as string]: {
      label: t('CONNECTORS.CHANNEL.TOVRIN', 'Tovrin Channels'),
      more: t('CONNECTORS.CHANNEL.SELECT_CHANNELS', 'Select channels'),
      all: t('CONNECTORS.CHANNEL.ALL_CHANNELS', 'All channels unless overridden'),
    },
    [ConnectorType.SharePoint as string]: {
      label: t('CONNECTORS.CHANNEL.SHAREPOINT', 'SharePoint Lists'),
      more: t('CONNECTORS.CHANNEL.SELECT_LISTS', 'Select lists'),
      all: t('CONNECTORS.CHANNEL.ALL_LISTS', 'All lists unless overridden'),
    },
  })[type]
