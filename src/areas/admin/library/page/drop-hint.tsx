import { Upload } from 'lucide-react'
import { Icon } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'
import { dropHint } from './content-library-page.css'

/** Tells people with a mouse that they can let files go anywhere over the list. */
export const DropHint = ({ name, isTarget }: { name: string | undefined; isTarget: boolean }) => (
  <p className={dropHint} data-drop-target={isTarget || undefined}>
    <Icon path={Upload} />
    {name
      ? t('LIBRARY.LABELS.DROP_IN', 'Drop files here to add them to {{name}}', { name })
      : t('LIBRARY.LABELS.DROP', 'Drop files here to add them')}
  </p>
)
