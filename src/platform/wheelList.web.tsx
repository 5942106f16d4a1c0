import type { PickerItem, RenderListProps } from '@quidone/react-native-wheel-picker'
import { useImperativeHandle, useLayoutEffect, useRef } from 'react'

/** In a browser, the picker's default list would ignore the initial index and not snap to rows. */
export const wheelList = <Item extends PickerItem<unknown>>(props: RenderListProps<Item>) => <SnappingList {...props} />

function SnappingList<Item extends PickerItem<unknown>>(props: RenderListProps<Item>) {
  const { ref, data, renderItem, keyExtractor, initialIndex, itemHeight, pickerHeight, scrollOffset, onScrollEnd } =
    props
  const list = useRef<HTMLDivElement>(null)
  const goTo = (index: number, behavior?: ScrollBehavior) => {
    list.current?.scrollTo({ top: index * itemHeight, behavior })
  }

  useLayoutEffect(() => goTo(initialIndex), [])
  useImperativeHandle(ref, () => ({ scrollToIndex: ({ index }) => goTo(index, 'smooth') }))

  return (
    <div
      ref={list}
      onScroll={({ currentTarget }) => scrollOffset.setValue(currentTarget.scrollTop)}
      onScrollEnd={onScrollEnd}
      style={{ width: '100%', height: '100%', overflow: 'auto', scrollbarWidth: 'none', scrollSnapType: 'y mandatory' }}
    >
      <div style={{ paddingBlock: (pickerHeight - itemHeight) / 2 }}>
        {data.map((item, index) => (
          <div key={keyExtractor(item, index)} style={{ scrollSnapAlign: 'center' }}>
            {renderItem({ item, index })}
          </div>
        ))}
      </div>
    </div>
  )
}
