import { Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Suspense, useState } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { stack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { DropArea } from '~/parts/uploads/drop-area'
import { t } from '~/platform/texts/texts'
import { readDocument } from './read-document'
import { layOut } from './sample'
import type { SampleStore } from './sample-store'

const CodeField = lazyPart(() => import('~/kit/fields/code-field'))

/** A sample of what will come, typed or from a file. */
export const EditConnectorCodeInput = observer(function EditConnectorCodeInput({ sample }: { sample: SampleStore }) {
  const { text, problem, isReading } = sample.state
  const [fileProblem, setFileProblem] = useState<string>()
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)

  const handleCodeviewChange = (written: string) => {
    setFileProblem(undefined)
    sample.handleCodeChange(written)
  }
  const onDocumentReaderError = () =>
    setFileProblem(t('CONNECTORS.ERRORS.FILE', 'Error reading the file. Please try again.'))
  const readFile = (file: File | undefined) =>
    file && readDocument(file).then((written) => handleCodeviewChange(layOut(written)), onDocumentReaderError)
  return (
    <div className={stack}>
      <Suspense fallback={<Skeleton height={300} />}>
        <CodeField
          label={t('CONNECTORS.SETUP.SAMPLE', 'Sample')}
          labelRequired
          hint={
            isReading
              ? t('CONNECTORS.SETUP.READING', 'One moment, its fields are being read.')
              : t('CONNECTORS.SETUP.SAMPLE_HINT', 'JSON or XML as it will come. Its fields fill in the posts.')
          }
          error={fileProblem ?? problem}
          value={text}
          onChange={(written, isPasted) => handleCodeviewChange(isPasted ? layOut(written) : written)}
        />
      </Suspense>
      {sample.canReadAgain() && (
        <div>
          <TextButton onClick={() => void sample.read()}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
        </div>
      )}
      <DropArea onFiles={([file]) => void readFile(file)}>
        <FileTrigger
          acceptedFileTypes={['.json', '.xml', '.docx', '.txt']}
          onSelect={(chosen) => void readFile(chosen?.[0])}
        >
          <Button category="blind" size="small" icon={Upload}>
            {t('COMMON.ACTIONS.CHOOSE_FILE', 'Choose file')}
          </Button>
        </FileTrigger>
        {canDrop && t('CONNECTORS.SETUP.DROP', 'or drop a JSON or XML file here')}
      </DropArea>
    </div>
  )
})
