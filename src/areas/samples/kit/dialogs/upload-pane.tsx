/*
 * Shows a pane for adding a file, with its progress fixed at 0.58 and the file's name in header
 * and label alike.
 */
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import type { PaneProps } from '~/platform/panes'

export default function UploadPane({ model: { file }, close }: PaneProps<'sampleUploadPane'>) {
  return (
    <ConsoleNotificationPane header={`Adding ${file}`} onClose={close}>
      <ProgressBar value={0.58} label={`Adding ${file}`} />
    </ConsoleNotificationPane>
  )
}
