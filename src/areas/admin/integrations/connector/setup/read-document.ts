import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'

/** The text in a file, also in one that Word has written. */
export async function readDocument(file: File): Promise<string> {
  if (!/\.docx$/i.test(file.name)) return file.text()
  const { unzipSync } = await import('fflate')
  const { 'word/document.xml': content } = unzipSync(new Uint8Array(await file.arrayBuffer()))
  if (!content) throw new Error('Word has not written this file.')
  const page = new DOMParser().parseFromString(new TextDecoder().decode(content), 'application/xml')
  const paragraphs = [...page.getElementsByTagNameNS('*', 'p')]
  const text = paragraphs
    .map((paragraph) => [...paragraph.getElementsByTagNameNS('*', 't')].map((piece) => piece.textContent).join(''))
    .join('\n')
  // Word bends quotes as people type them.
  return editConnectorHelper.validateAndGetPayloadType(text) ? text : text.replaceAll(/[“”„]/g, '"')
}
