import { Upload } from 'lucide-react'
import { useEffect, useState } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import type { IdentityProviderMetadata } from '~/data/accounts/account'
import { accountService } from '~/data/accounts/account-service'
import type { UploadedFile } from '~/data/uploads/uploaded-file'
import { createUploader } from '~/data/uploads/uploader'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { DropArea } from '~/parts/uploads/drop-area'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** Fills in the form from the document that identity providers offer. */
export function ProviderFile({ onRead }: { onRead: (metadata: IdentityProviderMetadata) => void }) {
  const [file, setFile] = useState<UploadedFile>()
  const [problem, setProblem] = useState<string>()
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)
  const [isSending, setIsSending] = useState(false)
  useEffect(() => () => file?.cancel(), [file])

  const send = (files: File[]) => {
    setProblem(undefined)
    const uploader = createUploader({
      acceptedExt: ['.xml'],
      singleFile: true,
      onFilesAdded: ({ files: [added] }) => {
        setFile(added)
        setIsSending(true)
      },
      onFilesUploadComplete([sent], [refused]) {
        setIsSending(false)
        const metadata = sent && readAnswer(sent)
        if (metadata) onRead(metadata)
        else if (sent || refused) setProblem(refused?.error ?? getUnreadable())
      },
    })
    uploader.setTarget(accountService.getProviderMetadataTarget())
    uploader.addFiles(files.slice(0, 1))
  }
  return (
    <FieldFrame
      label={t('USERS.SSO.FILE', 'Metadata file of your identity provider')}
      hint={t('USERS.SSO.FILE_HINT', 'It fills in the fields below.')}
      error={problem}
      isGroup
    >
      {(names) => (
        <div {...names} role="group">
          <DropArea onFiles={send} disabled={isSending} isInvalid={problem !== undefined}>
            <FileTrigger acceptedFileTypes={['.xml']} onSelect={(chosen) => send([...(chosen ?? [])])}>
              <Button category="blind" size="small" icon={Upload} loading={isSending}>
                {t('COMMON.ACTIONS.CHOOSE_FILE', 'Choose file')}
              </Button>
            </FileTrigger>
            {canDrop && t('USERS.SSO.DROP', 'or drop it here')}
          </DropArea>
        </div>
      )}
    </FieldFrame>
  )
}

const getUnreadable = () =>
  t('USERS.SSO.UNREADABLE', 'This file can’t be read. Is it the metadata of an identity provider?')

function readAnswer({ serverResponse = '' }: UploadedFile): IdentityProviderMetadata | undefined {
  try {
    const answer: unknown = JSON.parse(serverResponse)
    return isRecord(answer) ? answer : undefined
  } catch {
    return undefined
  }
}
