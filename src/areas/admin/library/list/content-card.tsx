import type { Content } from '~/data/library/content'
import { RecordCard } from '~/parts/records/record-card'

export const ContentCard = ({ item }: { item: Content }) => (
  <RecordCard kind="image" imageSrc={item.thumbnailUrl} name={item.name} />
)
