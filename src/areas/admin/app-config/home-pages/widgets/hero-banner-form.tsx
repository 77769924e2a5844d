import {
  ArrowLeft,
  ArrowRight,
  CodeXml,
  Ellipsis,
  Globe,
  Image,
  Languages,
  Newspaper,
  Plus,
  Star,
  Trash2,
} from 'lucide-react'
import { runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import type { BannerBlock, WidgetData } from '~/data/theme/homepage'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { ColorField } from '~/kit/fields/color-field'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { useSettledFirst } from '~/kit/fields/saved-together'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { IconField } from '~/kit/icons/icon-field'
import { FieldPair } from '~/kit/layout/page-parts'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { Menu } from '~/kit/overlays/menu'
import { grow, row, wideStack } from '~/kit/styles/arranging.css'
import { findSourceField } from '~/parts/home-page/banner/banner-blocks'
import { MediaReferenceField } from '~/parts/uploads/media-reference-field'
import { PageAddressField } from '~/parts/widget-forms/page-address-field'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { PostFilterFields } from './post-filter-fields'

interface Props {
  data: WidgetData['HeroBanner']
  language: string
  /** A file is on its way. */
  onBusy(isBusy: boolean): void
}

/** Home pages have a place for each of these. */
const mostBlocks = 6

/** Large pictures, pages or posts beside each other. */
export const HeroBannerForm = observer(function HeroBannerForm({ data, language, onBusy }: Props) {
  const { blocks } = data
  const [opened, setOpened] = useState(0)
  const index = Math.min(opened, blocks.length - 1)
  const block = blocks[index]
  const fields = useRef<HTMLDivElement>(null)
  const arrange = (next: BannerBlock[], open: number) => {
    change(data, { blocks: next })
    setOpened(open)
  }
  const open = useSettledFirst(setOpened)
  const begin = useSettledFirst(() => {
    arrange([...blocks, newBlock()], blocks.length)
    requestAnimationFrame(() => fields.current?.focus())
  })
  const act = (action: string) => {
    if (!block) return
    if (action === 'clear') return clearTranslations(block)
    const others = blocks.toSpliced(index, 1)
    const place = action === 'back' ? index - 1 : index + 1
    if (action !== 'delete') return arrange(others.toSpliced(place, 0, block), place)
    arrange(others, 0)
    requestAnimationFrame(() => fields.current?.focus())
  }
  const name = t('APPCONFIG.WIDGETS.BLOCK', 'Block {{number}}', { number: index + 1 })
  return (
    <div className={wideStack}>
      <div className={row}>
        <div className={grow}>
          <Tabs index={index} onChange={open}>
            <TabList aria-label={t('APPCONFIG.WIDGETS.BLOCKS', 'Blocks')}>
              {blocks.map((one, place) => (
                <Tab key={one.id ?? place}>{place + 1}</Tab>
              ))}
            </TabList>
          </Tabs>
        </div>
        <Menu title={name} align="end" items={listActions(index, blocks)} onAction={act}>
          <IconButton
            category="iconNeutral"
            size="small"
            icon={Ellipsis}
            iconA11yMessage={t('COMMON.ACTIONS.MORE_FOR', 'More for {{name}}', { name })}
          />
        </Menu>
      </div>
      <div ref={fields} role="group" aria-label={name} tabIndex={-1} className={wideStack}>
        {block && <BlockFields key={block.id ?? index} {...{ block, language, onBusy }} />}
      </div>
      {blocks.length < mostBlocks && (
        <div>
          <Button category="secondary" size="small" icon={Plus} onClick={begin}>
            {t('APPCONFIG.WIDGETS.ADD_BLOCK', 'Add a block')}
          </Button>
        </div>
      )}
    </div>
  )
})

const listActions = (index: number, blocks: readonly BannerBlock[]) => [
  {
    value: 'back',
    label: t('APPCONFIG.WIDGETS.BLOCK_BACK', 'Move one place back'),
    icon: ArrowLeft,
    isDisabled: index === 0,
  },
  {
    value: 'on',
    label: t('APPCONFIG.WIDGETS.BLOCK_ON', 'Move one place on'),
    icon: ArrowRight,
    isDisabled: index === blocks.length - 1,
  },
  {
    value: 'clear',
    label: t('APPCONFIG.WIDGETS.BLOCK_CLEAR', 'Remove translations of its titles'),
    icon: Languages,
    isDisabled: !listTranslations(blocks[index]).some(({ title, subTitle }) => title || subTitle),
  },
  {
    value: 'delete',
    label: t('COMMON.ACTIONS.DELETE', 'Delete'),
    icon: Trash2,
    isNegative: true,
    isDisabled: blocks.length === 1,
  },
]

const listTranslations = ({ variations = [] }: BannerBlock = {}) =>
  variations.filter(({ languageKey }) => languageKey.toLowerCase() !== 'en')

/** Headlines stay: they are often short words that were chosen with care. */
const clearTranslations = (block: BannerBlock) =>
  runInAction(() => listTranslations(block).forEach((texts) => Object.assign(texts, { title: '', subTitle: '' })))

const newBlock = (): BannerBlock => ({
  id: generateGuid(),
  contentType: 'Undefined',
  webType: 'Url',
  html: '',
  postTypes: [],
  feedTypes: [],
  feedIds: [],
  postIds: [],
  membershipStatus: 'NotSet',
  postDuration: 8,
  maxResults: 4,
  variations: [],
})

interface BlockProps extends Omit<Props, 'data'> {
  block: BannerBlock
}

const BlockFields = observer(function BlockFields({ block, language, onBusy }: BlockProps) {
  const content = findContent(block)
  return (
    <>
      <Select
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.SHOWS', 'What it shows')}
        options={listContents()}
        value={content?.value ?? null}
        onChange={(chosen) => chosen !== content?.value && change(block, toContent(chosen))}
      />
      {content?.value === 'Media' && <BlockMedia block={block} onBusy={onBusy} />}
      {content?.value === 'Html' && (
        <TextArea
          label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.CODE', 'HTML')}
          value={block.html ?? ''}
          rows={6}
          spellCheck={false}
          dir="ltr"
          onChange={({ target }) => change(block, { html: target.value })}
        />
      )}
      {content?.value === 'Link' && (
        <PageAddressField value={block.link} onChange={(link) => change(block, { link })} />
      )}
      {content && (content.isOfPosts ? <PostsFields {...{ block, language }} /> : <Words {...{ block, language }} />)}
    </>
  )
})

const BlockMedia = observer(function BlockMedia({ block, onBusy }: Pick<BlockProps, 'block' | 'onBusy'>) {
  // An upload ends with its field.
  useEffect(() => () => onBusy(false), [onBusy])
  return (
    <>
      <MediaReferenceField
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.MEDIA', 'A picture or a video')}
        maxFiles={1}
        fileTypes={['image', 'video']}
        value={block.mediaCollection ?? []}
        onProcessing={onBusy}
        onChange={(mediaCollection) => change(block, { mediaCollection })}
      />
      <PageAddressField
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.MORE_URL', 'Where it leads')}
        value={block.link}
        onChange={(link) => change(block, { link })}
      />
    </>
  )
})

/** What stands beside a picture or a page. */
const Words = observer(function Words({ block, language }: Omit<BlockProps, 'onBusy'>) {
  const texts = [
    ['headline', t('APPCONFIG.WIDGETS.HEADLINE', 'Headline'), t('APPCONFIG.WIDGETS.ENTER_HEADLINE', 'Enter headline')],
    ['title', t('APPCONFIG.WIDGETS.TITLE', 'Title'), t('APPCONFIG.WIDGETS.ENTER_TITLE', 'Enter title')],
    ['subTitle', t('APPCONFIG.WIDGETS.SUBTITLE', 'Subtitle'), t('APPCONFIG.WIDGETS.ENTER_SUBTITLE', 'Enter subtitle')],
  ] as const
  return (
    <>
      {texts.map(([field, label, hint]) => (
        <Input
          key={field}
          label={label}
          placeholder={readTextIn(block, field, 'en') || hint}
          value={readTextIn(block, field, language)}
          onChange={({ target }) => writeTextIn(block, field, language, target.value)}
        />
      ))}
      <FieldPair>
        <IconField
          label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.ICON', 'Icon')}
          value={block.iconClass ?? ''}
          clearable
          onChange={(iconClass) => change(block, { iconClass })}
        />
        <ColorField
          label={t('APPCONFIG.WIDGETS.OVERLAY', 'Color')}
          value={block.overlayColor ?? ''}
          clearable
          onChange={(overlayColor) => change(block, { overlayColor })}
        />
      </FieldPair>
    </>
  )
})

/** Posts bring their own words. Only what stands above them can be another text than the name of their feed. */
const PostsFields = observer(function PostsFields({ block, language }: Omit<BlockProps, 'onBusy'>) {
  const source = findSourceField(block)
  return (
    <>
      <Input
        label={t('APPCONFIG.WIDGETS.POSTS_TITLE', 'Words above each post')}
        placeholder={
          readTextIn(block, source, 'en') || t('APPCONFIG.WIDGETS.POSTS_TITLE_HINT', 'Where the post comes from')
        }
        value={readTextIn(block, source, language)}
        onChange={({ target }) => writeTextIn(block, source, language, target.value)}
      />
      <PostFilterFields value={block} onChange={(changes) => change(block, changes)} />
      <FieldPair>
        <NumberField
          label={t('APPCONFIG.WIDGETS.COUNT', 'How many at most')}
          min={1}
          value={block.maxResults || 1}
          onChange={(maxResults) => change(block, { maxResults: maxResults ?? 1 })}
        />
        <NumberField
          label={t('APPCONFIG.WIDGETS.DURATION', 'Seconds for each post')}
          min={1}
          value={block.postDuration || 8}
          onChange={(postDuration) => change(block, { postDuration: postDuration ?? 8 })}
        />
      </FieldPair>
    </>
  )
})

type Content = 'Media' | 'Link' | 'Html' | 'Feed' | 'FeaturedPosts'

const listContents = (): { value: Content; label: string; icon: typeof Image; isOfPosts?: boolean }[] => [
  { value: 'Media', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.MEDIA', 'A picture or a video'), icon: Image },
  { value: 'Link', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.PAGE', 'A web page'), icon: Globe },
  { value: 'Html', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.HTML', 'HTML that you write'), icon: CodeXml },
  {
    value: 'Feed',
    label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.NEWEST', 'The newest posts'),
    icon: Newspaper,
    isOfPosts: true,
  },
  {
    value: 'FeaturedPosts',
    label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.FEATURED', 'Featured posts'),
    icon: Star,
    isOfPosts: true,
  },
]

/** HTML is stored as another kind of web page. */
const findContent = ({ contentType, webType }: BannerBlock) => {
  const content = contentType === 'Link' && webType === 'Html' ? 'Html' : contentType
  return listContents().find(({ value }) => value === content)
}

/** Where it led belongs to what it showed before. A chosen picture waits until somebody comes back to it. */
const toContent = (chosen: Content): BannerBlock => ({
  contentType: chosen === 'Html' ? 'Link' : chosen,
  webType: chosen === 'Html' ? 'Html' : 'Url',
  link: undefined,
  ...(chosen === 'FeaturedPosts' && { membershipStatus: 'NotSet', subscriptionStatus: 'NotSet' }),
})
