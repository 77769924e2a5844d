/*
 * Maps the fields of one source to the properties of a post and holds the filters that decide
 * which items become posts. The fields are read through the editor, which also hands out those
 * already found, so the mapper, the preview and the filters share one list. Mappings, filters and
 * the post type are written into the source by the functions of the session, and the observers
 * here draw the result. Filters are edited in a dialog that gets the known fields and answers with
 * a whole filter.
 */
import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ConnectorSourceMapping, SourceFilter } from '~/data/feed-connectors/connector'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { fieldsOf, filtersOf, mapField, setFilters, setPostType } from '../connector-session'
import { SentenceList } from '../sentence-list'
import { nameField, SourceFieldChoice } from '../source-field-choice'
import { ConnectorPostPreview } from './connector-post-preview'
import * as styles from './post-source-mapper.css'

interface Props {
  editor: ConnectorEditor
  source: ConnectorSourceMapping
}

const { PostType } = FeedConnectorEnums

/** Which fields of a source fill in its posts, and which of its items become some. */
export const PostSourceMapper = observer(function PostSourceMapper({ editor, source }: Props) {
  // Undefined until the fields are known. An empty list is something else: it counts as read and
  // shows the form.
  const fields = editor.findFields(source)
  // The fields already found are passed along as well, beside the function that reads them.
  const { hasFailed, reload } = useLoaded(() => editor.readFields(source), undefined, fields)
  // The placeholder is only for waiting. After a failure the form appears under the error, so the
  // post type and the existing mappings can still be seen and changed.
  if (!fields && !hasFailed) return <LoadingForm fields={5} />
  // The default only affects what is shown. The source itself gets a type when someone chooses
  // one.
  const { defaultPostType: postType = PostType.UserPost } = source
  // A property can hold several expressions, but each choice below shows only the first, or null
  // when there is none.
  const mapped = fieldsOf(source)
  // The properties offered depend on both the post type and the connector type, so choosing
  // another post type can change which choices stand here and which are required. The preview
  // comes first in the markup, and the style sheet moves it beside the fields on wide screens.
  return (
    <>
      {!fields && (
        <LoadFailure
          text={t('CONNECTORS.ERRORS.FIELDS', 'Error getting the source property fields')}
          onTryAgain={reload}
        />
      )}
      <div className={styles.columns}>
        <div className={styles.preview}>
          <ConnectorPostPreview fields={fields} source={source} />
        </div>
        <div className={widerStack}>
          <Select
            label={t('CONNECTORS.MAPPING.POST_TYPE', 'They become')}
            options={[
              { value: PostType.UserPost, label: t('CONNECTORS.MAPPING.USER_POST', 'Posts') },
              { value: PostType.EventPost, label: t('CONNECTORS.MAPPING.EVENT_POST', 'Events') },
              { value: PostType.Page, label: t('CONNECTORS.MAPPING.PAGE', 'Pages') },
              { value: PostType.Story, label: t('CONNECTORS.MAPPING.STORY', 'Stories') },
            ]}
            value={postType}
            onChange={(chosen) => setPostType(source, chosen)}
          />
          {editConnectorHelper
            .getPostProperties(postType, editor.state.connectorType)
            .map(({ id, label, required }) => (
              <SourceFieldChoice
                key={id}
                label={label}
                labelRequired={required}
                fields={fields}
                readFields={() => editor.readFields(source)}
                value={mapped[id]?.[0] ?? null}
                onChange={(field) => mapField(source, id, field)}
              />
            ))}
          <SourceFilters editor={editor} source={source} />
        </div>
      </div>
    </>
  )
})

/**
 * Reads the fields from the editor itself, so the button for adding becomes usable as soon as they
 * are there.
 */
const SourceFilters = observer(function SourceFilters({ editor, source }: Props) {
  const fields = editor.findFields(source)
  // Builds complete filters for the dialog and the sentences: missing values become an empty list,
  // and the label is worked out from the current fields. Order and length stay those of the stored
  // filters, because the indexes below depend on it.
  const filters: SourceFilter[] = filtersOf(source).map((filter) => ({
    ...filter,
    values: filter.values ?? [],
    propertyLabel: nameField(fields, filter.property),
  }))
  const title = t('CONNECTORS.FILTER.TITLE', 'Only some of them')

  // An index past the end means a new filter: with two filters the button passes 2, filter is
  // undefined and the dialog starts empty.
  const edit = async (index: number) => {
    const filter = filters[index]
    const changed = await modalService.ask({
      component: 'editConnectorSourceFilters',
      size: 'connector-source-filters',
      resolve: { model: { filter, fields: fields ?? [] } },
    })
    // Without an answer nothing is written. An existing filter is replaced in its place, and a new
    // one goes to the end; with two filters, changing index 0 leaves the second where it is.
    if (changed) setFilters(source, filter ? filters.with(index, changed) : [...filters, changed])
  }
  // Adding needs the fields, since a filter starts with choosing one, so the button waits for
  // them. Existing filters can be opened and removed even when reading the fields has failed.
  return (
    <section className={stack} aria-label={title}>
      <h3 className={text.heading5}>{title}</h3>
      <p className={soft}>
        {filters.length > 0
          ? t('CONNECTORS.FILTER.HINT', 'What fits all of these becomes a post.')
          : t('CONNECTORS.FILTER.NONE', 'Everything that comes becomes a post.')}
      </p>
      <SentenceList
        aria-label={title}
        sentences={filters.map(editConnectorHelper.generateFilterLabel)}
        onEdit={(index) => void edit(index)}
        onRemove={(index) => setFilters(source, filters.toSpliced(index, 1))}
      />
      <div>
        <Button
          category="secondary"
          size="small"
          icon={Plus}
          disabled={!fields}
          onClick={() => void edit(filters.length)}
        >
          {t('CONNECTORS.FILTER.ADD', 'Add a filter')}
        </Button>
      </div>
    </section>
  )
})
