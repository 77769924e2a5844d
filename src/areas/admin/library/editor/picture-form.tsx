import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { Content } from '~/data/library/content'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ColorField } from '~/kit/fields/color-field'
import { NumberField } from '~/kit/fields/number-field'
import { RangeField } from '~/kit/fields/range-field'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EditorColumns } from '~/parts/library/editing/editor-columns'
import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isDeepEqual } from '~/platform/equality'
import { t } from '~/platform/texts/texts'
import * as styles from './editor.css'
import { canBeChanged, readPicture, sendPicture } from './picture-file'
import { drawLook, plainLook, type PictureLook } from './picture-look'
import { StoredPreview } from './stored-preview'
import { isNew } from './type-fields'

/** Makes a picture smaller, brighter, greyer. The stored one is replaced when people save. */
export default function ClmImageEditorForm(editor: TypeEditorProps) {
  const { content } = editor
  if (isNew(content) || !canBeChanged(content)) return <StoredPreview content={content} />
  return <LoadedPicture {...editor} content={content} />
}

type FormProps = TypeEditorProps & { content: Content }

function LoadedPicture(editor: FormProps) {
  const { result: source, hasFailed, reload } = useLoaded(() => readPicture(editor.content))
  if (hasFailed) {
    const text = t('LIBRARY.ERRORS.PICTURE_LOAD', 'The picture didn’t load. It stays as it is stored.')
    return <LoadFailure text={text} onTryAgain={reload} />
  }
  if (!source) return <Skeleton height={420} borderRadius={20} />
  return <Form {...editor} source={source} />
}

function Form({ content, onEditorChange, ref, source }: FormProps & { source: HTMLImageElement }) {
  const [plain] = useState(() => plainLook(source.naturalWidth, source.naturalHeight))
  const [look, setLook] = useState(plain)
  const isChanged = !isDeepEqual(look, plain)
  useImperativeHandle(ref, () => ({
    getModel: async () => ({ contentUrl: await sendPicture(source, look, content) }),
    cancel: () => setLook(plain),
  }))
  const change = (part: Partial<PictureLook>) => {
    const next = { ...look, ...part }
    setLook(next)
    onEditorChange({ isDirty: !isDeepEqual(next, plain), isValid: true })
  }
  /** The other side follows. */
  const onSizeChange = (side: 'width' | 'height', value: number | null) => {
    const scale = value ? value / plain[side] : undefined
    const scaled = (length: number) => Math.max(1, Math.round(length * (scale ?? 1)))
    if (scale) change({ width: scaled(plain.width), height: scaled(plain.height) })
  }
  const range = (name: RangeName) => ({ value: look[name], onChange: (value: number) => change({ [name]: value }) })

  return (
    <EditorColumns isLive preview={<LivePicture source={source} look={look} name={content.name} />}>
      <div className={styles.pair}>
        <NumberField
          label={t('LIBRARY.PICTURE.WIDTH', 'Width')}
          min={1}
          max={largestSide}
          value={look.width}
          onChange={(width) => onSizeChange('width', width)}
        />
        <NumberField
          label={t('LIBRARY.PICTURE.HEIGHT', 'Height')}
          min={1}
          max={largestSide}
          value={look.height}
          onChange={(height) => onSizeChange('height', height)}
        />
      </div>
      <RangeField label={t('LIBRARY.PICTURE.BRIGHTNESS', 'Brightness')} {...range('brightness')} />
      <RangeField label={t('LIBRARY.PICTURE.CONTRAST', 'Contrast')} {...range('contrast')} />
      <RangeField label={t('LIBRARY.PICTURE.GRAYSCALE', 'Grayscale')} {...range('grayscale')} />
      <RangeField label={t('LIBRARY.PICTURE.HUE', 'Hue Rotate')} max={360} {...range('hueRotate')} />
      <RangeField label={t('LIBRARY.PICTURE.BLUR', 'Blur')} {...range('blur')} />
      <RangeField
        label={t('LIBRARY.PICTURE.RADIUS', 'Border Radius')}
        max={Math.round(Math.min(look.width, look.height) / 2)}
        {...range('borderRadius')}
      />
      <RangeField label={t('LIBRARY.PICTURE.BORDER', 'Border Width')} {...range('borderWidth')} />
      {look.borderWidth > 0 && (
        <ColorField
          label={t('LIBRARY.PICTURE.BORDER_COLOR', 'Color of the border')}
          hasAlpha
          value={look.borderColor}
          onChange={(borderColor) => change({ borderColor })}
        />
      )}
      {isChanged && (
        <Button category="blind" className={styles.atStart} onClick={() => change(plain)}>
          {t('LIBRARY.PICTURE.RESET', 'As it was')}
        </Button>
      )}
    </EditorColumns>
  )
}

type RangeName = Exclude<keyof PictureLook, 'width' | 'height' | 'borderColor'>

/** Pixels. */
const largestSide = 10_000

/** Pixels: sharp enough to judge by, and drawn while somebody drags. */
const previewWidth = 720

function LivePicture({ source, look, name }: { source: HTMLImageElement; look: PictureLook; name: string }) {
  const place = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      const canvas = drawLook(source, look, previewWidth)
      canvas.className = styles.picture
      place.current?.replaceChildren(canvas)
    })
    return () => cancelAnimationFrame(frame)
  }, [source, look])
  return <div ref={place} role="img" aria-label={name} className={styles.pictureFrame} />
}
