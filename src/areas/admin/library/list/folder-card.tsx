import type { Folder } from '~/data/library/library'
import { RecordCard } from '~/parts/records/record-card'

export const FolderCard = ({ item }: { item: Folder }) => <RecordCard kind="folder" name={item.name} />
