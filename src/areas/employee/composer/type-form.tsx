import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import type { ShareboxType } from '~/data/posts/sharebox'
import { AttachmentList, LostFiles } from '~/parts/posts/writing/attachment-list'
import { t } from '~/platform/texts/texts'
import { EventComposerContainer } from './event-composer'
import { PollComposerContainer } from './poll/poll-composer'
import { PraiseComposerContainer } from './praise/praise-composer'
import { useShareboxContext } from './sharebox-context'
import { ShareboxEditor } from './sharebox-editor'
import { EarlierTitleField, TitleField, type TypeFormProps } from './title-field'

/** What people fill in for the kind of post that they write, and its files. */
export const TypeForm = observer(function TypeForm({ toolbar }: TypeFormProps) {
  const { sharebox } = useShareboxContext()
  const { type, draft, takesFiles } = sharebox
  const { attachments } = draft
  const Form = forms[type]
  return (
    <>
      <Form toolbar={toolbar} />
      {takesFiles && (
        <>
          <LostFiles names={draft.lostFiles.filter((name) => !attachments.items.some((one) => one.name === name))} />
          <AttachmentList attachments={attachments} />
        </>
      )}
    </>
  )
})

const PostComposer = ({ toolbar }: TypeFormProps) => (
  <>
    <EarlierTitleField />
    <ShareboxEditor toolbar={toolbar} placeholder={t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.SHARE_TEXT', 'What’s new?')} />
  </>
)

const QuestionComposer = ({ toolbar }: TypeFormProps) => (
  <>
    <TitleField
      label={t('EMPLOYEEAPP.SHAREBOX.LABELS.QUESTION', 'Your question')}
      placeholder={t('EMPLOYEEAPP.SHAREBOX.LABELS.QUESTION_DESC', 'What would you like to know?')}
    />
    <ShareboxEditor toolbar={toolbar} label={t('EMPLOYEEAPP.SHAREBOX.LABELS.MORE_ABOUT', 'More about it')} />
  </>
)

const forms: Record<ShareboxType, ComponentType<TypeFormProps>> = {
  post: PostComposer,
  question: QuestionComposer,
  poll: PollComposerContainer,
  event: EventComposerContainer,
  praise: PraiseComposerContainer,
}
