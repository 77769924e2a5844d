import { expect, test } from 'vitest'
import { filterAttachmentFiles, takeAttachmentFiles } from './attachment-files'

const photos = (count: number) => Array.from({ length: count }, (_, index) => `${index}.jpg`)

test.each<[string, { names: string[]; existing?: number; excluded?: string[] }, number, string[]]>([
  ['known kinds, in any case', { names: ['Photo.JPG', 'notes', 'a.zip'] }, 1, ['extension', 'extension']],
  ['all but the excluded ones', { names: ['setup.exe', 'a.zip', 'notes'], excluded: ['EXE'] }, 2, ['extension']],
  ['anything, with nothing excluded', { names: ['setup.exe'], excluded: [] }, 1, []],
  ['ten in all', { names: photos(5), existing: 7 }, 3, ['count']],
  ['exactly ten', { names: photos(6), existing: 4 }, 6, []],
  ['none besides ten', { names: photos(1), existing: 12 }, 0, ['count']],
  ['nothing too large, whatever it is', { names: ['large.exe'] }, 0, ['size']],
])('a post takes %s', (_, { names, existing = 0, excluded }, taken, refusals) => {
  const heard: string[] = []
  const files = names.map((name) => ({ name, size: name.startsWith('large') ? 101 : 100 }))
  const callbacks = {
    onErrorFileSize: () => heard.push('size'),
    onErrorFileExtension: () => heard.push('extension'),
    onErrorFileCount: () => heard.push('count'),
  }
  expect(filterAttachmentFiles(files, 100, callbacks, existing, excluded)).toHaveLength(taken)
  expect(heard).toEqual(refusals)
})

test('what people can choose is taken, archives too', () => {
  const files = ['plans.ZIP', 'minutes.pdf', 'setup.exe'].map((name) => new File(['x'], name))
  expect(takeAttachmentFiles(files, 0)).toEqual(files.slice(0, 2))
})
