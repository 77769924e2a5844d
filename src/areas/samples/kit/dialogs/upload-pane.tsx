import { X } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { grow, row } from '~/kit/styles/arranging.css'
import { bold } from '~/kit/styles/text.css'
import type { PaneProps } from '~/platform/panes'

export default function UploadPane({ resolve: { file }, close }: PaneProps<'sampleUploadPane'>) {
  return (
    <div className={row}>
      <div className={grow}>
        <p className={bold}>Adding {file}</p>
        <ProgressBar value={0.58} label={`Adding ${file}`} />
      </div>
      <IconButton icon={X} category="iconNeutral" size="small" iconA11yMessage="Stop" onClick={close} />
    </div>
  )
}
