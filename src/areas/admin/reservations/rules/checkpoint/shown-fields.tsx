/*
 * Edits what a checkpoint shows: a text, the address of a web page or a file. Each change hands
 * out a value with just one of the three, and what was entered for the others is remembered here
 * while the component stays mounted. The value decides which source is open at first, and after
 * that the radio buttons do. Files come from a media chooser and are reduced to a type with either
 * a path or an id.
 */
import { useState } from 'react'
import { libraryService } from '~/data/library/library-service'
import { translateContentType } from '~/data/library/labels'
import type { RuleValue } from '~/data/reservations/rules/reservation-rule'
import type { MediaFile } from '~/data/uploads/media-file'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { useNamedRow } from '~/kit/fields/use-named-row'
import { HtmlField } from '~/kit/rich-text/html-field'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { addScheme, isOnWeb } from './web-address'

interface Props {
  value: RuleValue
  /** With only one of text, page and file. */
  onChange: (value: RuleValue) => void
  onProcessing: (isProcessing: boolean) => void
}

type Source = 'html' | 'url' | 'content'

/** What a checkpoint shows. Whoever tries another source finds what was there when they come back. */
export function ShownFields({ value, onChange, onProcessing }: Props) {
  const { content, url = '', html = '' } = value
  // Read once, when first drawn. Content goes before an address and an address before a text, so
  // an empty value opens the text.
  const [source, setSource] = useState<Source>(content ? 'content' : url ? 'url' : 'html')
  const [kept, setKept] = useState(value)
  const [isTyping, setIsTyping] = useState(false)
  const chooseSource = (chosen: Source) => {
    // Example: with html “A” and a change to the page, “A” goes into kept and the value loses it.
    // After typing url “b.example” and going back, the merge has both, and html “A” is handed out
    // again. The merge is repeated below because the new state is there only at the next drawing.
    setKept({ ...kept, ...value })
    setSource(chosen)
    onChange({ [chosen]: { ...kept, ...value }[chosen] })
  }
  // An empty address gets no message, and neither does one that is still being typed. A stored
  // address that is wrong is marked at once.
  const isWrong = url !== '' && !isTyping && !isOnWeb(url)
  return (
    <>
      <RadioGroup<Source>
        label={t('RESERVATIONS.RULES.SHOWS', 'What it shows')}
        options={[
          { value: 'html', label: t('RESERVATIONS.RULES.TEXT', 'A text') },
          { value: 'url', label: t('RESERVATIONS.RULES.PAGE', 'A web page') },
          { value: 'content', label: t('RESERVATIONS.RULES.FILE', 'A file, or something from the library') },
        ]}
        value={source}
        onChange={chooseSource}
      />
      {source === 'html' && (
        <HtmlField
          label={t('RESERVATIONS.RULES.TEXT_LABEL', 'Text')}
          labelRequired
          value={{ html, text: '' }}
          onChange={(written) => onChange({ html: written.html })}
        />
      )}
      {source === 'url' && (
        <Input
          label={t('RESERVATIONS.RULES.ADDRESS', 'Address of the page')}
          labelRequired
          type="url"
          placeholder="https://"
          error={isWrong && t('RESERVATIONS.RULES.WRONG_ADDRESS', 'This isn’t the address of a web page.')}
          value={url}
          onChange={({ target }) => onChange({ url: target.value })}
          onFocus={() => setIsTyping(true)}
          onBlur={() => {
            setIsTyping(false)
            const whole = addScheme(url)
            if (whole !== url) onChange({ url: whole })
          }}
        />
      )}
      {source === 'content' && <FileField content={content} onChange={onChange} onProcessing={onProcessing} />}
    </>
  )
}

interface FileProps extends Omit<Props, 'value'> {
  content: RuleValue['content']
}

function FileField({ content, onChange, onProcessing }: FileProps) {
  const { contentId: id, workspaceUrl, type } = content ?? {}
  const [chosen, setChosen] = useState<MediaFile>()
  // Only library content has an id to look a name up by; an uploaded file is known by its path
  // alone.
  const stored = useNamedRow<{ id: string; name?: string }>(id ? { id } : null, (contentId) =>
    libraryService.getContent(contentId).then((found) => ({ id: contentId, name: found?.name })),
  )
  // The value has no file name, so the file picked last supplies it, but only while it is still
  // the one in the value. Library content is compared by id, an upload by path.
  const isChosen = chosen && (id ? chosen.id === id : chosen.path === workspaceUrl)
  const file: MediaFile = isChosen
    ? chosen
    : {
        id: id ?? workspaceUrl ?? '',
        name: stored?.name ?? t('RESERVATIONS.RULES.CHOSEN_FILE', 'File'),
        type,
        thumbnailUrl: imagePreview(id, RAZEnums.ImageProfile.Low),
        path: workspaceUrl,
      }
  return (
    <MediaChooser
      label={t('RESERVATIONS.RULES.FILE_LABEL', 'File')}
      labelRequired
      maxFiles={1}
      fileTypes={['image', 'video', 'pdf', 'card']}
      value={content ? [file] : []}
      onProcessing={onProcessing}
      onChange={([first]) => {
        // Kept here because storeFile drops the name. An emptied chooser gives no first file, so
        // the content becomes undefined.
        setChosen(first)
        onChange({ content: first && storeFile(first) })
      }}
    />
  )
}

/**
 * Writes either a path or an id, never both, and FileField tells the two apart by whether there is
 * an id.
 */
function storeFile({ id, path, source, type: given }: MediaFile): RuleValue['content'] {
  const type = translateContentType(given).stringValue
  return source === 'upload' ? { type, workspaceUrl: path } : { type, contentId: id }
}
