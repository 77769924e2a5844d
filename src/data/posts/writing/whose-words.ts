import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { plainTextOf } from '~/platform/texts/rich-text'
import { t } from '~/platform/texts/texts'
import { takesText, type WrittenPost } from './written-post'

/** Somebody else has changed the same words, and only one's can stand there. Nothing while people haven't decided. */
export async function askWhoseWords(theirs: WrittenPost): Promise<'mine' | 'theirs' | undefined> {
  const answer = await modalService.choose({
    title: t('EMPLOYEEAPP.PAGES.NEWER.BY_SOMEBODY', 'Somebody else has changed this text, too.'),
    content: [
      t('EMPLOYEEAPP.POSTS.LABELS.THEIR_WORDS', 'They have written:'),
      ...linesOf(theirs).map(escapeHtml),
      t('EMPLOYEEAPP.PAGES.NEWER.QUESTION', 'Which one do you want to go on with?'),
    ].join('<br>'),
    confirmLabel: t('EMPLOYEEAPP.PAGES.NEWER.MINE', 'Keep mine'),
    cancelLabel: t('EMPLOYEEAPP.PAGES.NEWER.THEIRS', 'Take theirs'),
  })
  return answer && (answer === 'confirm' ? 'mine' : 'theirs')
}

function linesOf({ kind, title, captionContent, article, poll }: WrittenPost): string[] {
  const text = captionContent ? plainTextOf(captionContent) : article.text
  // Servers also write the choices of a poll into its text.
  const lines = takesText(kind) ? text.split('\n') : poll.options.map(({ value }) => value)
  return [title, ...lines].filter((line) => line.trim())
}
