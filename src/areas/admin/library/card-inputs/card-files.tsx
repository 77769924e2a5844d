import { filesIn, isCardFile, type CardFileItem } from '~/data/cards/card'
import { findInputKind } from '~/data/cards/input-kinds'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { isRecord } from '~/platform/records'
import type { CardInputProps } from './card-input'
import { textsOf } from './card-texts'

const fontFormats = ['.ttf', '.woff', '.otf']

/** Files that the card shows, or fonts for its texts. */
export const ClmCardFileUpload = (properties: CardInputProps) => (
  <Files {...properties} value={filesIn(properties.inputValue)} />
)

/** The picture behind the card. Cards read it in two places, and show the old one if only one of them is new. */
export function CardBackground({ inputValue, onChange, ...properties }: CardInputProps) {
  const { bgFile } = isRecord(inputValue) ? inputValue : {}
  return (
    <Files
      {...properties}
      maxFiles={1}
      value={isCardFile(bgFile) ? [bgFile] : []}
      onChange={([file]) => onChange(file ? { bgFile: file, bgImage: file.path } : {})}
    />
  )
}

interface FilesProps extends Omit<CardInputProps, 'inputValue' | 'onChange'> {
  value: CardFileItem[]
  onChange(files: CardFileItem[]): void
  maxFiles?: number
}

function Files({ schema, value, imagePrompt, maxFiles, onChange, onProcessing, ...field }: FilesProps) {
  const { options = {}, validation = {}, type } = schema
  const isFont = findInputKind(type) === 'fontupload'
  const { fileextensions: extensions = [], filetypes = [] } = validation
  return (
    <MediaChooser
      {...textsOf(field)}
      value={value}
      maxFiles={maxFiles ?? (typeof options.maxfiles === 'number' ? Math.max(options.maxfiles, 1) : undefined)}
      fileExtensions={isFont && extensions.length === 0 ? fontFormats : extensions}
      fileTypes={Array.isArray(options.acceptedFileTypes) ? options.acceptedFileTypes.map(String) : filetypes}
      hideThumbnail={isFont || options.hideThumbnail === true}
      allowLibraryBrowse={options.allowLibraryBrowse !== false}
      aiOptions={isRecord(options.aiOptions) ? { ...options.aiOptions, initialPrompt: imagePrompt } : undefined}
      onChange={onChange}
      onProcessing={onProcessing}
    />
  )
}
