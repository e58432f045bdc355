/** What kind of thing an item is: the `itemType` of its row, and the `type` of a reward. */
export const BagConst = {
  ItemType_Coin: 1,
  ItemType_Item: 2,
  ItemType_Hero: 4,
  ItemType_Equip: 5,
  ItemType_Horse: 6,
  ItemType_Zhanfa: 7,
  ItemType_Precious: 8,
  ItemType_GRAND: 9,
  ItemType_HolyBeast: 10,
  ItemType_Gem: 11,
  ItemType_SUPER: 12,
  ItemType_13: 13,
  ItemType_MOVES: 14,
  ItemType_Addtendant: 15,
  ItemType_Flag: 16,
} as const
