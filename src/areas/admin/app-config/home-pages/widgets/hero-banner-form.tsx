import { ArrowLeft, ArrowRight, Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { BannerBlock, WidgetData } from '~/data/theme/homepage'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { ColorField } from '~/kit/fields/color-field'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { IconField } from '~/kit/icons/icon-field'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { MediaReferenceField } from '~/parts/uploads/media-reference-field'
import { PageAddressField } from '~/parts/widget-forms/page-address-field'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { CountField, PostFilterFields } from './widget-fields'

interface Props {
  data: WidgetData['HeroBanner']
  language: string
}

const mostBlocks = 6

/** Up to six large pictures, pages or posts beside each other. */
export const HeroBannerForm = observer(function HeroBannerForm({ data, language }: Props) {
  const { blocks } = data
  const [opened, setOpened] = useState(0)
  const index = Math.min(opened, blocks.length - 1)
  const block = blocks[index]
  const place = (next: BannerBlock[], open: number) => {
    change(data, { blocks: next })
    setOpened(open)
  }
  const move = (to: number) => block && place(blocks.toSpliced(index, 1).toSpliced(to, 0, block), to)
  const number = { number: index + 1 }
  return (
    <div className={wideStack}>
      {blocks.length > 1 && (
        <Tabs index={index} onChange={setOpened}>
          <TabList aria-label={t('APPCONFIG.WIDGETS.BLOCKS', 'Blocks')}>
            {blocks.map((one, position) => (
              <Tab key={one.id ?? position}>{String(position + 1)}</Tab>
            ))}
          </TabList>
        </Tabs>
      )}
      {block && <BlockFields key={block.id ?? index} block={block} language={language} />}
      <div className={wrappingRow}>
        <Button
          category="secondary"
          size="small"
          icon={Plus}
          disabled={blocks.length >= mostBlocks}
          onClick={() => place([...blocks, newBlock()], blocks.length)}
        >
          {t('APPCONFIG.WIDGETS.ADD_BLOCK', 'Add a block')}
        </Button>
        {blocks.length > 1 && (
          <>
            <IconButton
              category="iconNeutral"
              size="small"
              icon={ArrowLeft}
              disabled={index === 0}
              iconA11yMessage={t('APPCONFIG.WIDGETS.BLOCK_BACK', 'Move block {{number}} forward', number)}
              onClick={() => move(index - 1)}
            />
            <IconButton
              category="iconNeutral"
              size="small"
              icon={ArrowRight}
              disabled={index === blocks.length - 1}
              iconA11yMessage={t('APPCONFIG.WIDGETS.BLOCK_ON', 'Move block {{number}} back', number)}
              onClick={() => move(index + 1)}
            />
            <IconButton
              category="iconNeutral"
              size="small"
              icon={Trash2}
              iconA11yMessage={t('APPCONFIG.WIDGETS.BLOCK_DELETE', 'Delete block {{number}}', number)}
              onClick={() => place(blocks.toSpliced(index, 1), 0)}
            />
          </>
        )}
      </div>
    </div>
  )
})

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

const BlockFields = observer(function BlockFields({ block, language }: { block: BannerBlock; language: string }) {
  const { contentType, webType } = block
  const isOfPosts = contentType === 'Feed' || contentType === 'FeaturedPosts'
  const texts = [
    ['headline', t('APPCONFIG.WIDGETS.HEADLINE', 'Headline'), t('APPCONFIG.WIDGETS.ENTER_HEADLINE', 'Enter headline')],
    ['title', t('APPCONFIG.WIDGETS.TITLE', 'Title'), t('APPCONFIG.WIDGETS.ENTER_TITLE', 'Enter title')],
    ['subTitle', t('APPCONFIG.WIDGETS.SUBTITLE', 'Subtitle'), t('APPCONFIG.WIDGETS.ENTER_SUBTITLE', 'Enter subtitle')],
  ] as const
  return (
    <>
      <Select
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.SHOWS', 'What it shows')}
        options={listContents()}
        value={valueOf(block)}
        onChange={(chosen) => change(block, toContent(chosen))}
      />
      {contentType === 'Media' && (
        <MediaReferenceField
          label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.MEDIA', 'A picture or a film')}
          maxFiles={1}
          fileTypes={['image', 'video']}
          value={block.mediaCollection ?? []}
          onChange={(mediaCollection) => change(block, { mediaCollection })}
        />
      )}
      {contentType === 'Link' && webType === 'Html' ? (
        <TextArea
          label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.CODE', 'HTML')}
          value={block.html ?? ''}
          rows={6}
          spellCheck={false}
          dir="ltr"
          onChange={({ target }) => change(block, { html: target.value })}
        />
      ) : (
        !isOfPosts && <PageAddressField value={block.link} onChange={(link) => change(block, { link })} />
      )}
      {isOfPosts ? (
        <>
          <PostFilterFields value={block} onChange={(changes) => change(block, changes)} />
          <CountField value={block.maxResults} most={20} onChange={(maxResults) => change(block, { maxResults })} />
          <NumberField
            label={t('APPCONFIG.WIDGETS.DURATION', 'Seconds for each post')}
            min={2}
            max={120}
            value={block.postDuration ?? 8}
            onChange={(postDuration) => change(block, { postDuration: postDuration ?? 8 })}
          />
        </>
      ) : (
        <>
          {texts.map(([field, label, hint]) => (
            <Input
              key={field}
              label={label}
              placeholder={block[field] || hint}
              value={readTextIn(block, field, language)}
              onChange={({ target }) => writeTextIn(block, field, language, target.value)}
            />
          ))}
          <IconField
            label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.ICON', 'Sign')}
            value={block.iconClass ?? ''}
            clearable
            onChange={(iconClass) => change(block, { iconClass })}
          />
          <ColorField
            label={t('APPCONFIG.WIDGETS.OVERLAY', 'Colour above the picture')}
            value={block.overlayColor ?? ''}
            clearable
            onChange={(overlayColor) => change(block, { overlayColor })}
          />
        </>
      )}
    </>
  )
})

type Content = 'Media' | 'Link' | 'Html' | 'Feed' | 'FeaturedPosts'

const listContents = (): { value: Content; label: string }[] => [
  { value: 'Media', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.MEDIA', 'A picture or a film') },
  { value: 'Link', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.PAGE', 'A web page') },
  { value: 'Html', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.HTML', 'HTML that you write') },
  { value: 'Feed', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.NEWEST', 'The newest posts') },
  { value: 'FeaturedPosts', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.FEATURED', 'Featured posts') },
]

function valueOf({ contentType, webType }: BannerBlock): Content | null {
  if (contentType === 'Link' && webType === 'Html') return 'Html'
  return listContents().find(({ value }) => value === contentType)?.value ?? null
}

/** HTML is a page of one's own. */
const toContent = (chosen: Content): BannerBlock => ({
  contentType: chosen === 'Html' ? 'Link' : chosen,
  webType: chosen === 'Html' ? 'Html' : 'Url',
  ...(chosen === 'FeaturedPosts' && { membershipStatus: 'NotSet', subscriptionStatus: 'NotSet' }),
})
