import { t } from '~/platform/texts/texts'
import { shortDate } from '~/platform/time/format'
import type { Attachments } from './attachments'
import { isForLater } from './send-post'
import type { WrittenPost } from './written-post'

/** Why the files of a post keep it from going out, for people. */
export function findFileProblem({ attachments, cover }: Record<'attachments' | 'cover', Attachments>) {
  const files = [...attachments.items, ...cover.items]
  if (files.some(({ state }) => state === 'failed' || state === 'refused')) {
    return t('EMPLOYEEAPP.POSTS.MISSING.FAILED_FILE', 'A file wasn’t uploaded.')
  }
  if (files.some(({ upload, state }) => state === 'uploading' && upload?.isWaiting)) {
    return t('EMPLOYEEAPP.POSTS.MISSING.LINE', 'Waiting for a better connection.')
  }
  const done = files.filter(({ state }) => state === 'uploaded').length
  return done < files.length
    ? t('EMPLOYEEAPP.POSTS.MISSING.FILES', '{{done}} of {{all}} files are uploaded.', { done, all: files.length })
    : undefined
}

/** What people read once the server has their post. */
export function describeSaved({ isEdit, post }: { isEdit: boolean; post: WrittenPost }): string {
  if (isEdit) return t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.EDIT_POST_SUCCESS', 'Your changes are saved.')
  return isForLater({ postSchedule: { startDate: post.window.firstDay } })
    ? t('EMPLOYEEAPP.POSTS.LABELS.OUT_LATER', 'Your post goes out on {{day}}.', {
        day: shortDate(post.window.firstDay),
      })
    : t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.CREATE_POST_SUCCESS', 'Your post is out.')
}
