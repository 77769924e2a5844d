import { Check, Sparkles } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { createImageGenerationContext, type ImageSize } from '~/data/ai/image-client'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { Icon } from '~/kit/icons/icon'
import { wideStack } from '~/kit/styles/arranging.css'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { ImageGenerationSize } from '~/platform/enums/insight-enums'
import { t } from '~/platform/texts/texts'
import type { ImagePromptOptions } from './dialogs'
import * as styles from './image-prompt.css'
import { createPictureGeneration } from './picture-generation'

interface Props {
  options?: ImagePromptOptions
  /** Gets the address of the picture that somebody has chosen. */
  onSubmit(address: string): void
  onCancel?(): void
  /** Where its parts stand: a dialog has places of its own for them. */
  children(parts: { form: ReactNode; buttons: ReactNode }): ReactNode
}

interface Wish {
  prompt: string
  style: ReturnType<typeof styleOptions>[number]['value']
  colors: ReturnType<typeof colourOptions>[number]['value']
  without: string
}

const quantity = 4

/** Lets a picture be made: what it shows, how it looks, and which of several it is. */
export const ImagePrompt = observer(function ImagePrompt({ options = {}, onSubmit, onCancel, children }: Props) {
  const { autoLoad = false, textSelection = '', initialPrompt = '', skipRevisedPromptGeneration } = options
  const size = readSize(options.imageSize)
  const [wish, setWish] = useState<Wish>({ prompt: initialPrompt, style: 'photo', colors: '', without: '' })
  const [chosen, setChosen] = useState<string>()
  const [generation] = useState(createPictureGeneration)
  const { isMaking, made: pictures, error } = generation
  const hasPictures = pictures.length > 0
  const hasSubject = Boolean(wish.prompt.trim() || textSelection.trim())

  const make = () => {
    const context = createImageGenerationContext(textSelection, wish.style, wish.colors, wish.without.trim())
    void generation.make(wish.prompt.trim(), quantity, size, context, skipRevisedPromptGeneration)
  }
  const begin = useEffectEvent(() => autoLoad && hasSubject && make())
  useEffect(() => {
    begin()
    return generation.stop
  }, [generation])

  const change = (part: Partial<typeof wish>) => setWish({ ...wish, ...part })
  const form = (
    <div className={wideStack}>
      {textSelection && (
        <p className={`${styles.source} ${cutOffAfterTwo}`} dir="auto">
          {t('EMPLOYEEAPP.AI.LABELS.FOR_TEXT', 'For your text: “{{text}}”', { text: textSelection })}
        </p>
      )}
      <TextArea
        label={t('EMPLOYEEAPP.AI.LABELS.PICTURE', 'What should it show?')}
        placeholder={t('EMPLOYEEAPP.AI.LABELS.PICTURE_PLACEHOLDER', 'A harbor in the morning, with boats')}
        autoFocus
        value={wish.prompt}
        readOnly={isMaking}
        error={error}
        onChange={({ target }) => change({ prompt: target.value })}
      />
      <div className={styles.choices}>
        <Select
          label={t('EMPLOYEEAPP.AI.LABELS.STYLE', 'Style')}
          options={styleOptions()}
          value={wish.style}
          disabled={isMaking}
          onChange={(style) => change({ style })}
        />
        <Select
          label={t('EMPLOYEEAPP.AI.LABELS.COLOURS', 'Colors')}
          options={colourOptions()}
          value={wish.colors}
          disabled={isMaking}
          onChange={(colors) => change({ colors })}
        />
      </div>
      <Input
        label={t('EMPLOYEEAPP.AI.LABELS.WITHOUT', 'What should be left out?')}
        placeholder={t('EMPLOYEEAPP.AI.LABELS.WITHOUT_PLACEHOLDER', 'Such as people, or cars')}
        value={wish.without}
        readOnly={isMaking}
        onChange={({ target }) => change({ without: target.value })}
      />
      {(isMaking || hasPictures) && (
        // Below the fold of a phone.
        <div ref={bringIntoSight}>
          {isMaking ? (
            <div
              role="status"
              aria-label={t('EMPLOYEEAPP.AI.LABELS.MAKING', 'The pictures are being made. That can take a minute.')}
              className={styles.pictures}
            >
              {Array.from({ length: quantity }, (_, index) => (
                <Skeleton key={index} borderRadius={20} style={{ aspectRatio: shapes[size], height: 'auto' }} />
              ))}
            </div>
          ) : (
            <ChoiceGroup
              orientation="horizontal"
              className={styles.pictures}
              aria-label={t('EMPLOYEEAPP.AI.LABELS.CHOOSE', 'Choose one')}
              value={chosen}
              onValueChange={setChosen}
            >
              {pictures.map(({ contentUrl, thumbnailUrl = contentUrl }, index) => (
                <Choice
                  key={contentUrl}
                  id={contentUrl}
                  aria-label={t('EMPLOYEEAPP.AI.LABELS.PICTURE_NUMBER', 'Picture {{number}}', { number: index + 1 })}
                  className={`${styles.picture} ${chosen === contentUrl ? styles.chosen : ''}`}
                  style={{ aspectRatio: shapes[size] }}
                >
                  <img src={thumbnailUrl} alt="" draggable={false} />
                  {chosen === contentUrl && (
                    <span className={styles.tick}>
                      <Icon path={Check} size={18} />
                    </span>
                  )}
                </Choice>
              ))}
            </ChoiceGroup>
          )}
        </div>
      )}
    </div>
  )
  const buttons = (
    <>
      {onCancel && (
        <Button category="blind" onClick={onCancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
      )}
      <Button
        category={hasPictures ? 'secondary' : 'primary'}
        icon={Sparkles}
        loading={isMaking}
        disabled={!hasSubject}
        onClick={() => {
          setChosen(undefined)
          make()
        }}
      >
        {hasPictures
          ? t('EMPLOYEEAPP.AI.ACTIONS.MAKE_OTHERS', 'Make others')
          : t('EMPLOYEEAPP.AI.ACTIONS.MAKE', 'Make pictures')}
      </Button>
      {hasPictures && (
        <Button disabled={chosen === undefined} onClick={() => chosen && onSubmit(chosen)}>
          {t('EMPLOYEEAPP.AI.ACTIONS.USE', 'Use this one')}
        </Button>
      )}
    </>
  )
  return children({ form, buttons })
})

const bringIntoSight = (element: HTMLElement | null) => void element?.scrollIntoView({ block: 'nearest' })

const readSize = (name: string | undefined): ImageSize =>
  Object.values(ImageGenerationSize).find((size) => size === name) ?? ImageGenerationSize.large

const shapes: Record<ImageSize, string> = {
  small: '1',
  medium: '1',
  large: '1',
  largePortrait: '2 / 3',
  largeLandscape: '3 / 2',
}

/** The values are words for whoever makes the picture. */
const styleOptions = () =>
  [
    { value: 'photo', label: t('EMPLOYEEAPP.AI.STYLES.PHOTO', 'Photo') },
    { value: 'illustration', label: t('EMPLOYEEAPP.AI.STYLES.ILLUSTRATION', 'Drawing') },
    { value: 'watercolour', label: t('EMPLOYEEAPP.AI.STYLES.WATERCOLOUR', 'Watercolor') },
    { value: 'paper cut', label: t('EMPLOYEEAPP.AI.STYLES.PAPER', 'Cut paper') },
    { value: '3D', label: t('EMPLOYEEAPP.AI.STYLES.MODEL', '3D model') },
  ] as const

const colourOptions = () =>
  [
    { value: '', label: t('EMPLOYEEAPP.AI.COLOURS.ANY', 'As they come') },
    { value: 'warm', label: t('EMPLOYEEAPP.AI.COLOURS.WARM', 'Warm') },
    { value: 'cool', label: t('EMPLOYEEAPP.AI.COLOURS.COOL', 'Cool') },
    { value: 'bright', label: t('EMPLOYEEAPP.AI.COLOURS.BRIGHT', 'Bright') },
    { value: 'pastel', label: t('EMPLOYEEAPP.AI.COLOURS.PASTEL', 'Pale') },
    { value: 'black and white', label: t('EMPLOYEEAPP.AI.COLOURS.GREY', 'Black and white') },
  ] as const
