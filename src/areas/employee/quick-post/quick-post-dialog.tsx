import { Ellipsis, ImagePlus, Pencil } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { postUIService } from '~/data/posts/post-ui-service'
import { maxCharacters } from '~/data/posts/writing/written-post'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { HtmlField, type HtmlFieldHandle } from '~/kit/rich-text/html-field'
import { AttachmentList, LostFiles } from '~/parts/posts/writing/attachment-list'
import { ComposerOpening } from '~/parts/posts/writing/composer-opening'
import { CoverField } from '~/parts/posts/writing/cover-field'
import { QuickPostEventForm } from '~/parts/posts/writing/event-fields'
import { FeedField } from '~/parts/posts/writing/feed-field'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { createQuickPost, type QuickPostStore } from './quick-post-store'
import * as styles from './quick-post-dialog.css'
import { QuickPostOptions } from './quick-post-options'

/** To write something for others, or to change it. */
export default observer(function QuickPostDialog({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'quickPostCreateModal'>) {
  const [composer] = useState(() => createQuickPost(resolve.model))
  /** What few people need, and a phone has no room for. */
  const [hasOptions, setHasOptions] = useState(false)
  const { postId = '' } = resolve.model
  const discard = () => {
    composer.finish()
    guard(undefined)
    void dismiss('cancel')
  }
  const send = async () => {
    const saved = await composer.send()
    if (saved) close(saved)
  }
  return (
    <ComposerOpening composer={composer} title={nameDialog(composer)} guard={guard}>
      <ModalHeader>{nameDialog(composer)}</ModalHeader>
      <Form
        composer={composer}
        isReadOnlyFeed={resolve.model.publishToReadOnly}
        hasOptions={hasOptions}
        postId={postId}
        onContentEdited={() => close({ id: postId })}
        onDiscard={discard}
      />
      <Footer
        composer={composer}
        hasOptions={hasOptions}
        onMore={() => setHasOptions(!hasOptions)}
        onSend={() => void send()}
      />
    </ComposerOpening>
  )
})

interface FormProps {
  composer: QuickPostStore
  isReadOnlyFeed?: boolean
  hasOptions: boolean
  postId: string
  onContentEdited(): void
  onDiscard(): void
}

const Form = observer(function Form({
  composer,
  isReadOnlyFeed,
  hasOptions,
  postId,
  onContentEdited,
  onDiscard,
}: FormProps) {
  const { post, postType, draft } = composer
  const { attachments, cover, lostFiles } = draft
  const text = useRef<HtmlFieldHandle>(null)
  const isEvent = post.kind === 'event'
  const beginWriting = useEffectEvent(() => {
    if (!composer.isEdit && !post.canChangeTitle) text.current?.focus()
  })
  useEffect(() => beginWriting(), [])
  return (
    <ModalBody className={styles.form}>
      <FeedField
        value={composer.feed}
        onChange={composer.chooseFeed}
        postType={postType}
        disabled={isReadOnlyFeed && composer.feed !== null}
      />
      {isEvent && <CoverField cover={cover} />}
      {post.canChangeTitle && (
        <Input
          label={t('EMPLOYEEAPP.POSTS.LABELS.TITLE', 'Title')}
          placeholder={isEvent ? t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.EVENT_TITLE', 'What is it called?') : undefined}
          value={post.title}
          maxLength={maxCharacters}
          onChange={({ target }) => change(post, { title: target.value })}
        />
      )}
      {isEvent && <QuickPostEventForm event={post.event} />}
      <HtmlField
        ref={text}
        isPlain={!post.canChangeTitle}
        hasToolbar={hasOptions || post.canChangeTitle}
        label={post.canChangeTitle ? t('EMPLOYEEAPP.POSTS.LABELS.TEXT', 'Text') : undefined}
        placeholder={
          post.canChangeTitle ? undefined : t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.SHARE_TEXT', 'What’s new?')
        }
        value={post.article}
        onChange={(article) => change(post, { article })}
      />
      <LostFiles names={lostFiles} />
      <AttachmentList attachments={attachments} />
      {composer.contentId && (
        <Button
          category="secondary"
          icon={Pencil}
          onClick={() => void editAttachment(composer, postId).then(onContentEdited, () => {})}
        >
          {t('EMPLOYEEAPP.POSTS.ACTIONS.EDIT_CONTENT', 'Change what it shows')}
        </Button>
      )}
      {hasOptions && <QuickPostOptions composer={composer} onDiscard={onDiscard} />}
    </ModalBody>
  )
})

/** The content has an editor of its own, which takes the composer's place. Rejects when people would rather stay. */
async function editAttachment(
  { contentId: id = '', changesMade, finish }: QuickPostStore,
  postId: string,
): Promise<void> {
  if (changesMade) {
    await modalService.openConfirmation({
      title: t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.POST_UNSAVED_CHANGES', 'Leave the post as it was?'),
      content: t(
        'EMPLOYEEAPP.HOME.LABELS.QUICK_POST.POST_UNSAVED_CHANGES_DESC',
        'What you have changed in the post isn’t saved.',
      ),
    })
  }
  await clmLibraryService.openContentEditor({ content: { id } })
  finish()
  postUIService.fireEvent({ type: ConsoleEventEnums.Posts.PostUpdate, state: 'success', items: [{ id: postId }] })
}

interface FooterProps {
  composer: QuickPostStore
  hasOptions: boolean
  onMore(): void
  onSend(): void
}

const Footer = observer(function Footer({ composer, hasOptions, onMore, onSend }: FooterProps) {
  const { missing, isPosting, isEdit, post, supportAttachments } = composer
  const missingId = useId()
  return (
    <ModalFooter>
      <div className={styles.footer}>
        {post.kind !== 'content' && supportAttachments && (
          <IconButton
            category="iconNeutral"
            icon={ImagePlus}
            aria-label={t('EMPLOYEEAPP.POSTS.ACTIONS.ADD_PICTURE', 'Add a picture')}
            onClick={() => void composer.openAttachmentFileBrowser('Inline')}
          />
        )}
        <IconButton
          category="iconNeutral"
          icon={Ellipsis}
          aria-label={t('COMMON.LABELS.MORE', 'More')}
          aria-expanded={hasOptions}
          onClick={onMore}
        />
        <span id={missingId} role="status" className={styles.missing}>
          {missing}
        </span>
        <Button
          // A post reaches many people: Enter in its title doesn't send it.
          type="button"
          disabled={missing !== undefined && !isPosting}
          loading={isPosting}
          aria-describedby={missingId}
          onClick={onSend}
        >
          {isEdit ? t('COMMON.ACTIONS.SAVE', 'Save') : t('COMMON.ACTIONS.POST', 'Post')}
        </Button>
      </div>
    </ModalFooter>
  )
})

function nameDialog({ isEdit, post }: QuickPostStore): string {
  const isEvent = post.kind === 'event'
  if (isEdit) {
    return isEvent
      ? t('EMPLOYEEAPP.POSTS.LABELS.EDIT_EVENT', 'Change the event')
      : t('EMPLOYEEAPP.POSTS.LABELS.EDIT_POST', 'Change the post')
  }
  return isEvent
    ? t('EMPLOYEEAPP.POSTS.LABELS.NEW_EVENT', 'New event')
    : t('EMPLOYEEAPP.POSTS.LABELS.NEW_POST', 'New post')
}
