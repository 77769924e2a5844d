import { observer } from 'mobx-react-lite'
import { RotateCw } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { useTranslations } from '~/kit/translations'
import { useTextUploads } from './text-uploads'
import * as styles from './upload-state.css'

/** How far a file is, and another try where it didn't go up. Nothing once it is there. */
export const UploadState = observer(function UploadState({ id, className = '' }: { id?: string; className?: string }) {
  const { translate } = useTranslations()
  const uploads = useTextUploads()
  const file = uploads.find(id)
  if (!id || !file || (!file.isUnderWay && !file.problem)) return null
  return (
    <span className={`${styles.state} ${className}`}>
      {file.problem ? (
        <>
          <span role="alert">{file.problem}</span>
          <Button category="blind" size="small" icon={RotateCw} onClick={() => uploads.tryAgain(id)}>
            {translate('Try again')}
          </Button>
        </>
      ) : (
        <ProgressBar
          value={file.fraction}
          label={translate('Sending {{name}}', { name: file.file.name })}
          className={styles.progress}
        />
      )}
    </span>
  )
})
