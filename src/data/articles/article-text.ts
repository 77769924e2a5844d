import { isRecord } from '~/platform/records'
import type { RichTextContent } from '~/platform/texts/rich-text'
import type { ArticleAttachment, ArticleText } from './article'

const bannerKey = 'bannerImageUrl'

export const getCover = ({ attachments }: ArticleText): ArticleAttachment | undefined =>
  attachments?.find(({ key }) => key === bannerKey)

/** The attachments with another cover, or without one. */
export const withCover = (text: ArticleText, cover: ArticleAttachment | undefined): ArticleAttachment[] => [
  ...(cover ? [{ embedType: 'Inline', ...cover, key: bannerKey }] : []),
  ...(text.attachments ?? []).filter(({ key }) => key !== bannerKey),
]

/** Whether somebody has to save: title, cover and body count, letter by letter. */
export const isArticleChanged = (one: ArticleText, other: ArticleText): boolean =>
  (one.title ?? '') !== (other.title ?? '') ||
  addressOfCover(one) !== addressOfCover(other) ||
  isBodyChanged(one.content, other.content)

export const isBodyChanged = (one: RichTextContent = {}, other: RichTextContent = {}): boolean =>
  one !== other && (isOther(one.blocks, other.blocks) || isOther(one.entityMap, other.entityMap))

const isOther = (one: unknown, other: unknown) => one !== other && JSON.stringify(one) !== JSON.stringify(other)

const addressOfCover = (text: ArticleText): string => {
  const { contentUrl, workspaceUrl } = getCover(text) ?? {}
  return contentUrl ?? workspaceUrl ?? ''
}

/**
 * Whether what the server has is what was once sent to it. Servers leave out what is empty, order fields in their own way,
 * and give uploaded files another address. Those that it had `earlier` keep theirs: another one is another picture.
 */
export function saysTheSame(sent: ArticleText, stored: ArticleText, earlier: ArticleText = {}): boolean {
  const isNew = (address: string) => !isFileIn(earlier.content?.entityMap, address)
  return (
    agree(sent.title?.trim(), stored.title?.trim()) &&
    agree(sent.content?.blocks, stored.content?.blocks) &&
    agree(sent.content?.entityMap, stored.content?.entityMap, { isNew }) &&
    isSameCover(getCover(sent), getCover(stored))
  )
}

const isFileIn = (value: unknown, address: string): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (('url' in value && value.url === address) || Object.values(value).some((inner) => isFileIn(inner, address)))

export function isSameCover(sent?: ArticleAttachment, stored?: ArticleAttachment): boolean {
  if (!sent || !stored) return sent === stored
  // One that went up with the text is in the library now.
  if (!sent.contentId) return sent.workspaceUrl !== undefined || sent.contentUrl === stored.contentUrl
  return sent.contentId === stored.contentId
}

/** The files in a text that the server has taken into its library, by the addresses at which they went up. */
export type KeptFiles = ReadonlyMap<string, KeptFile>
interface KeptFile {
  id: unknown
  url: string
}

export function findKeptFiles(sent: unknown, stored: unknown): KeptFiles {
  const files = new Map<string, KeptFile>()
  agree(sent, stored, { onFile: (address, file) => files.set(address, file) })
  return files
}

/** The text with those files where they are now, so that the server doesn't take them once more. */
export function withKeptFiles<Value>(value: Value, files: KeptFiles): Value {
  if (files.size === 0 || typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map((one: unknown) => withKeptFiles(one, files)) as Value
  const members = Object.entries(value).map(([name, member]) => [name, withKeptFiles(member, files)])
  const file = 'url' in value && typeof value.url === 'string' ? files.get(value.url) : undefined
  return { ...Object.fromEntries(members), ...file }
}

interface Files {
  /** Whether it can have got another address. */
  isNew?(address: string): boolean
  onFile?(address: string, file: KeptFile): void
}

function agree(sent: unknown, stored: unknown, files: Files = {}): boolean {
  if (sent === stored || (isEmpty(sent) && isEmpty(stored))) return true
  if (Array.isArray(sent) && Array.isArray(stored)) {
    return sent.length === stored.length && sent.every((one, index) => agree(one, stored[index], files))
  }
  if (!isRecord(sent) || !isRecord(stored)) return false
  const { url } = sent
  const hasMoved = typeof url === 'string' && typeof stored.url === 'string' && url !== stored.url && Boolean(stored.id)
  const isMoved = hasMoved && files.isNew?.(url) !== false
  if (isMoved) files.onFile?.(url, { id: stored.id, url: String(stored.url) })
  return [...new Set([...Object.keys(sent), ...Object.keys(stored)])].every(
    (name) => (isMoved && (name === 'url' || name === 'id')) || agree(sent[name], stored[name], files),
  )
}

const isEmpty = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.values(value).every((inner) => inner === undefined))

/** Whether lines that somebody has written since `before` are missing from the newer text. */
export function isSomethingLost(written: ArticleText, before: ArticleText, newer: ArticleText): boolean {
  const known = new Set([...linesOf(before), ...linesOf(newer)])
  return linesOf(written).some((line) => !known.has(line))
}

const linesOf = ({ title = '', content }: ArticleText): string[] =>
  [title, ...(content?.blocks ?? []).map(({ text }) => text)].filter((line) => line.trim())
