import { PenLine } from 'lucide-react'
import { useEffect, useState } from 'react'
import { findContentTags } from '~/data/library/content-tags'
import { articleEditors } from '~/data/pages/article-editors'
import type { Page } from '~/data/pages/page'
import { pageApiService } from '~/data/pages/page-api-service'
import { hasCommunities } from '~/data/extensions/built-in-extensions'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { type SuggestionRow, textOfRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import { FeedPicker } from '~/parts/feeds/feed-picker'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { UsersField } from '~/parts/users/user-field'
import type { DialogProps } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { changePage, createPage, createPageDraft, isPageComplete, type PageDraft, readPageDraft } from './page-draft'
import { PublicationFields } from './publication-fields'

type Props = DialogProps<'pagesEditPage'>

/** What a page is called, where it belongs, and when people can read it. Its article has an editor of its own. */
export default function PageDialog({ resolve: { model = {} }, ...dialog }: Props) {
  if (!('id' in model)) {
    const { id, name = '' } = authorizationService.getCurrentUser() ?? {}
    return <PageForm {...dialog} start={createPageDraft({ id, name }, model.topic?.id)} save={createPage} />
  }
  const { id } = model
  return (
    <ReadFirst
      title={t('PAGES.EDIT.TITLE', 'Edit page')}
      read={() => pageApiService.getPage(id)}
      failure={t('PAGES.EDIT.NOT_LOADED', 'Failed to retrieve the page. Please try again.')}
    >
      {(page) => {
        const start = readPageDraft(page)
        return (
          <PageForm {...dialog} page={page} start={start} save={(after) => changePage(id, { before: start, after })} />
        )
      }}
    </ReadFirst>
  )
}

interface FormProps extends Pick<Props, 'close' | 'dismiss' | 'guard'> {
  page?: Page
  start: PageDraft
  save(draft: PageDraft): Promise<Page>
}

function PageForm({ page, start: given, save, close, dismiss, guard }: FormProps) {
  // Later ones would count what somebody has typed as changed twice.
  const [start] = useState(given)
  const [draft, setDraft] = useState(start)
  const [isUploading, setIsUploading] = useState(false)
  const change = (changed: Partial<PageDraft>) => setDraft((before) => ({ ...before, ...changed }))
  const isChanged = isUploading || !isDeepEqual(start, draft)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const write = async (id: string) => {
    if (await dismiss('cancel')) articleEditors.openPageEditor(id)
  }
  const finish = (saved: Page) => {
    close(saved)
    // A new one still lacks its text.
    if (!page) articleEditors.openPageEditor(saved.id)
  }

  const { name, caption, cover, tags, feedIds, authors, publication } = draft
  const isHomeless = publication.choice !== 'none' && feedIds.length === 0
  return (
    <>
      <ModalHeader>{page ? t('PAGES.EDIT.TITLE', 'Edit page') : t('PAGES.EDIT.NEW', 'New page')}</ModalHeader>
      <ModalBody isTall className={widerStack}>
        {page && (
          <div>
            <Button category="secondary" size="small" icon={PenLine} onClick={() => void write(page.id)}>
              {t('PAGES.EDIT.WRITE', 'Write')}
            </Button>
          </div>
        )}
        <Input
          autoFocus
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          value={name}
          onChange={({ target }) => change({ name: target.value })}
        />
        <TextArea
          label={t('PAGES.EDIT.CAPTION', 'Caption')}
          hint={t('PAGES.EDIT.CAPTION_HINT', 'A sentence that makes people want to read it.')}
          value={caption}
          onChange={({ target }) => change({ caption: target.value })}
        />
        <ClmImageUploader
          label={t('PAGES.EDIT.COVER', 'Cover picture')}
          contentUrl={cover.workspaceUrl}
          contentId={cover.contentId}
          onStart={() => setIsUploading(true)}
          onSuccess={({ contentUrl }) => {
            setIsUploading(false)
            change({ cover: { workspaceUrl: contentUrl ?? undefined } })
          }}
          onError={() => setIsUploading(false)}
          onDelete={() => {
            setIsUploading(false)
            change({ cover: {} })
          }}
        />
        <FeedPicker
          label={hasCommunities() ? t('PAGES.EDIT.PLACES', 'Topics and communities') : t('PAGES.EDIT.TOPICS', 'Topics')}
          labelRequired={publication.choice !== 'none'}
          error={isHomeless && t('PAGES.EDIT.NO_PLACE', 'It needs a place where people find it.')}
          feedTypes={hasCommunities() ? [Topic, Community] : [Topic]}
          postTypes={[FeedEnums.PostType.Page]}
          feedIds={feedIds}
          onChange={(feeds) => change({ feedIds: feeds.map(({ id }) => id) })}
        />
        <UsersField
          label={t('PAGES.EDIT.AUTHORS', 'Authors')}
          labelRequired
          value={authors.map((author) => ({
            ...author,
            iconModel: { name: author.name, thumbnail: author.id ? userService.getUserAvatar(author.id) : null },
          }))}
          onChange={(people) => change({ authors: people.map(({ id, name: called }) => ({ id, name: called })) })}
        />
        <TagInput<SuggestionRow>
          allowCustomValues
          label={t('COMMON.LABELS.TAGS', 'Tags')}
          tags={tags.map((tag) => ({ id: tag, name: tag }))}
          onChange={(chosen) => change({ tags: chosen.map((tag) => textOfRow(tag)) })}
          retrieveItemsAsync={async (keywords) => {
            const items = (await findContentTags(keywords)).map((tag) => ({ id: tag, name: tag }))
            return { items, size: items.length }
          }}
        />
        <PublicationFields value={publication} onChange={(chosen) => change({ publication: chosen })} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && !isUploading && isPageComplete(draft)}
        save={() => save(draft)}
        onSaved={finish}
        onCancel={() => void dismiss('cancel')}
        saveLabel={page ? undefined : t('PAGES.EDIT.CREATE', 'Create page')}
        failure={t('PAGES.EDIT.NOT_SAVED', 'The page wasn’t saved. Please try again.')}
      />
    </>
  )
}

const { Topic, Community } = FeedEnums.FeedSubType
