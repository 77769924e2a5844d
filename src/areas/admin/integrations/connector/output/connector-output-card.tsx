/*
 * Draws and edits one output: its channels, the author to fall back on, the card template and the
 * rules for its posts. Each change is written straight into the output through change, so the card
 * keeps no copy of its own and the observers draw the new state. Rules take a detour: they are
 * turned into a readable form for the list and the dialog, and the dialog's answer is turned back
 * before it is stored. Removing the whole output is left to the parent through onRemove.
 */
import { Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ServerOutputRule } from '~/data/feed-connectors/connector'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import type { Tag } from '~/kit/fields/tags'
import { Card } from '~/kit/layout/card'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { BrowseChannelTagsInput } from '~/parts/feeds/pickers/channel-tags-input'
import { CardTemplateChoice } from '~/parts/library/card-template-choice'
import { UserField } from '~/parts/users/user-field'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { type ConnectorSessionOutput, idOfSource, nameSource } from '../connector-session'
import { SentenceList } from '../sentence-list'

interface Props {
  editor: ConnectorEditor
  output: ConnectorSessionOutput
  onRemove(): void
}

/** Some channels that get the same posts. */
export const ConnectorOutputCard = observer(function ConnectorOutputCard({ editor, output, onRemove }: Props) {
  // Only the first template is shown. The inner default covers an output without templatesByType,
  // and an empty list leaves template undefined too.
  const { feedIds, feeds = [], defaultAuthorId, templatesByType: [template] = [] } = output
  // The ids are what counts, and feeds only supplies names for them. An id without an entry there
  // still appears, under a general name, so it can be seen and removed.
  const nameChannel = (id: string) =>
    feeds.find((feed) => feed.id === id)?.name ?? t('CONNECTORS.OUTPUT.UNKNOWN_CHANNEL', 'Unknown channel')
  const names = feedIds.map(nameChannel)
  const title = names.length > 0 ? arrayToLabel(names, 'and') : t('CONNECTORS.OUTPUT.NEW', 'New channels')

  // Both lists are written in one change, so that names stay beside their ids. A tag without an id
  // turns into an empty array, which flatMap drops: tags with the ids 'a' and undefined give
  // feedIds ['a'], while feeds keeps both entries, the second with an empty id.
  const changeChannels = (tags: Tag<SuggestionRow>[]) => {
    change(output, {
      feedIds: tags.flatMap(({ id }) => id ?? []),
      feeds: tags.map(({ id = '', name }) => ({ id, name })),
    })
  }
  return (
    <Card
      title={title}
      action={
        <IconButton
          icon={Trash2}
          category="iconNeutral"
          size="small"
          iconA11yMessage={t('CONNECTORS.OUTPUT.REMOVE', 'No more posts for {{channels}}', { channels: title })}
          onClick={onRemove}
        />
      }
    >
      <div className={widerStack}>
        <BrowseChannelTagsInput
          label={t('CONNECTORS.OUTPUT.CHANNELS', 'Channels')}
          labelRequired
          usePostableFeedsApi
          model={feedIds.map((id) => ({ id, name: nameChannel(id) }))}
          onChange={changeChannels}
        />
        <UserField
          label={t('CONNECTORS.OUTPUT.AUTHOR', 'Author')}
          hint={t('CONNECTORS.OUTPUT.AUTHOR_HINT', 'For posts whose own author nobody here knows.')}
          allowEmptyValue
          value={defaultAuthorId ? { id: defaultAuthorId } : null}
          onChange={(person) => change(output, { defaultAuthorId: person?.id })}
        />
        <OutputRules editor={editor} output={output} />
        <ul>
          <CardTemplateChoice
            title={t('CONNECTORS.OUTPUT.TEMPLATE', 'Cards on displays')}
            template={template ? { id: template.templateId, name: template.templateName } : null}
            // Whatever comes from there gets it: the session writes it out for each type of post.
            onChange={(chosen) =>
              change(output, {
                templatesByType: chosen
                  ? [{ postType: 'UserPost', templateId: chosen.id, templateName: chosen.name }]
                  : [],
              })
            }
          />
        </ul>
      </div>
    </Card>
  )
})

/**
 * Asks for no more than the property, so that it takes stored filters as well as the readable
 * rules made from them.
 */
const isAboutSources = ({ property }: Pick<ServerOutputRule, 'property'>) => property === 'Source'

const OutputRules = observer(function OutputRules({ editor, output }: Omit<Props, 'onRemove'>) {
  const { session, connectorType } = editor.state
  const { filters = [] } = output
  // Kept as id and displayName for readRule. The dialog wants id and name, so edit renames the key
  // when it passes them on.
  const sources = session.sourceMappings.map((source) => ({ id: idOfSource(source), displayName: nameSource(source) }))
  // Made one for one from filters, so an index in the list of sentences is also the index of the
  // stored filter. Sorting or leaving out a rule here would make edit and remove hit the wrong
  // one.
  const rules = filters.map((filter) => editConnectorHelper.readRule(filter, sources))
  const label = t('CONNECTORS.OUTPUT.RULES', 'Which posts')

  // Also used for adding: the button passes filters.length, where rules has no entry, so rule is
  // undefined and the dialog starts a new one.
  const edit = async (index: number) => {
    const rule = rules[index]
    // Sources go along only for a rule that is about them, which is what makes the dialog offer
    // them as values.
    const changed = await modalService.ask({
      component: 'editConnectorOutputCreateRule',
      size: 'connector-output-create-rule',
      resolve: {
        rule,
        connectorType,
        ...(rule &&
          isAboutSources(rule) && { sources: sources.map(({ id, displayName }) => ({ id, name: displayName })) }),
      },
    })
    // Without an answer from the dialog the output stays as it was.
    if (!changed) return
    // An existing rule is replaced in its place: with two filters and index 1, the first stays
    // untouched. A new rule goes to the end. Both ways make a new array instead of changing the
    // stored one.
    const sent = editConnectorHelper.writeRule(changed)
    // The rule that limits the sources stays beside a new one. Otherwise the channel would get everything.
    change(output, { filters: rule ? filters.with(index, sent) : [...filters.filter(isAboutSources), sent] })
  }
  // The button to add a rule is there as long as no rule about anything but sources exists. An
  // empty list counts as well, since every is true for it. Once there is a rule about titles, for
  // example, people edit or remove that one instead.
  return (
    <div className={stack}>
      <SentenceList
        aria-label={label}
        sentences={rules.map(editConnectorHelper.generateRuleLabel)}
        onEdit={(index) => void edit(index)}
        onRemove={(index) => change(output, { filters: filters.toSpliced(index, 1) })}
      />
      {filters.every(isAboutSources) && (
        <div>
          <Button category="blind" size="small" icon={Plus} onClick={() => void edit(filters.length)}>
            {t('CONNECTORS.OUTPUT.ADD_RULE', 'Add a rule')}
          </Button>
        </div>
      )}
    </div>
  )
})
