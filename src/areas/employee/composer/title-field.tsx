import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { getTitleLimit } from '~/data/posts/writing/written-post'
import { Input } from '~/kit/fields/input'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { useShareboxContext } from './sharebox-context'

/** What the form of each kind is drawn with. */
export interface TypeFormProps {
  /** Stands right above the text. */
  toolbar: ReactNode
}

/** What a question, a poll or an event is called. A new one begins with it. */
export const TitleField = observer(function TitleField(texts: { label: string; placeholder?: string }) {
  const { post, isEdit } = useShareboxContext().sharebox
  return (
    <Input
      {...texts}
      autoFocus={!isEdit}
      value={post.title}
      maxLength={getTitleLimit(post.kind)}
      onChange={({ target }) => change(post, { title: target.value })}
    />
  )
})

/** Of a kind that has its headline in the text now. Some older ones have a title all the same. */
export const EarlierTitleField = observer(function EarlierTitleField() {
  const { post } = useShareboxContext().sharebox
  return post.canChangeTitle && <TitleField label={t('EMPLOYEEAPP.POSTS.LABELS.TITLE', 'Title')} />
})
