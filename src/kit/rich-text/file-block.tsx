import { Download } from 'lucide-react'
import { Icon } from '~/kit/icons/icon'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { formatFileSize } from '~/platform/texts/phrases'
import type { TextFile } from '~/platform/texts/rich-text'
import * as styles from './viewer.css'

/** Files to download, with what they are and how large. */
export const FileBlock = ({ files }: { files: readonly TextFile[] }) => (
  <ul className={styles.files}>
    {files.map((file, index) => (
      <li key={index}>
        <File {...file} />
      </li>
    ))}
  </ul>
)

function File(file: TextFile) {
  const { url } = file
  const name = nameOfTextFile(file)
  const parts = <FileWords {...file} />
  if (!url || !isAllowedAddress(url, 'frame')) return <div className={styles.file}>{parts}</div>
  return (
    <a className={styles.file} href={url} download={name} target="_blank" rel="noopener">
      {parts}
      <Icon path={Download} />
    </a>
  )
}

/** What it is, what it is called and how large it is. */
export const FileWords = (file: TextFile) => (
  <>
    {/* In Turkish, the capitals of "zip" would be "ZİP". */}
    <span className={styles.fileKind} lang="en" aria-hidden>
      {file.extension?.slice(0, 4)}
    </span>
    <span className={styles.fileName}>
      <b dir="auto">{nameOfTextFile(file)}</b>
      {Boolean(file.size) && <small>{formatFileSize(file.size ?? 0)}</small>}
    </span>
  </>
)

export const nameOfTextFile = ({ filename = '', extension }: TextFile): string =>
  extension ? `${filename}.${extension}` : filename
