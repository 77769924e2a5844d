import { FilePlus, X } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { useTranslations } from '~/kit/translations'
import { askForFiles } from '~/platform/files/file-chooser'
import type { TextFile } from '~/platform/texts/rich-text'
import { FileWords, nameOfTextFile } from '../../../file-block'
import * as viewer from '../../../viewer.css'
import type { BlockComponentProps } from '../../editor-plugin'
import { ObjectFrame } from '../frame/object-frame'
import { changeObject, dataOf, readObject } from '../object-data'
import { useTextUploads } from '../text-uploads'
import { UploadState } from '../upload-state'
import * as styles from './files.css'
import { uploadTextFiles } from './upload-text-files'

/** Files to download, while somebody writes the text around them. */
export function FileBlockEditor({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  const uploads = useTextUploads()
  const { files = [] } = dataOf(block)
  const change = (next: TextFile[], allowUndo: boolean) => changeObject(blockProps, { files: next }, { allowUndo })
  const add = async () => {
    const added = uploadTextFiles(uploads, await askForFiles({ accept: '', multiple: true }))
    if (added.length > 0) change([...(readObject(blockProps).files ?? []), ...added], false)
  }
  return (
    <ObjectFrame
      {...{ block, blockProps }}
      name={translate('Files')}
      toolsPlace="beside"
      actions={uploads.canSend ? [{ label: translate('Add files'), icon: FilePlus, run: add }] : []}
      className={styles.files}
    >
      <ul className={viewer.files}>
        {files.map((file, index) => (
          <li key={file.id ?? index} className={`${viewer.file} ${styles.row} ${index === 0 ? styles.first : ''}`}>
            <FileWords {...file} />
            {files.length > 1 && (
              <IconButton
                category="iconNeutral"
                size="small"
                icon={X}
                iconA11yMessage={translate('Remove {{name}}', { name: nameOfTextFile(file) })}
                onClick={() => change(files.toSpliced(index, 1), true)}
              />
            )}
            <UploadState id={file.id} className={styles.state} />
          </li>
        ))}
      </ul>
    </ObjectFrame>
  )
}
