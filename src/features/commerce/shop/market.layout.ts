/*
 * Describes the market's window, the page for one shop and the popup that asks how many to buy.
 * STANDS holds the wording and scene of each shop under its ShopType number, and the window takes
 * its tab labels from there. The page is laid out once with one shop's picture and title as its
 * starting content. Page and popup both have room for two currencies, since a good can cost two
 * things at once.
 */
import { ItemCellUI } from '#cells/item-cell.layout'
import { amountLine } from '#cells/number-step.layout'
import { pageWall, saleHub, stall } from '#cells/sale.layout'
import { exhibit, popup, strip } from '#framework/layout/frames'
import { box, button, count, hint, icon, layout, line, list, name, price, text, use, whole } from '#layout'
import { ShopType } from './market.tables'
import { ShopMainCell } from './shop.layout'

const { SHOP_ANSWER, SHOP_JIANGHUN, SHOP_JINGHUN, SHOP_MYSTERY, SHOP_NORMAL, SHOP_SECRET, SHOP_XUEJING, SHOP_YUANZHENG } = ShopType
/** What a shop is called, the scene in which it stands, and what its keeper says. */
export const STANDS: Readonly<Record<number, { tab: string; title: string; scene: string; words: string }>> = {
  [SHOP_NORMAL]: { tab: '常备', title: '常备货栈', scene: 'sunquan-pouch-red', words: '军中日用，应有尽有。' },
  [SHOP_MYSTERY]: { tab: '神秘', title: '神秘商店', scene: 'zhuge-bagua-plum', words: '货从何来，客官莫问。' },
  [SHOP_JINGHUN]: { tab: '晶石', title: '晶石坊', scene: 'huangzhong-geode-blue', words: '矿中之晶，换美玉良石。' },
  [SHOP_XUEJING]: { tab: '血晶', title: '血晶坊', scene: 'lvbu-medal-red', words: '晶石与战绩，缺一不可。' },
  [SHOP_JIANGHUN]: { tab: '将魂', title: '将魂坊', scene: 'diaochan-flame-ink', words: '将魂不灭，另有所归。' },
  [SHOP_SECRET]: { tab: '秘市', title: '秘市', scene: 'xiaoqiao-chest-gold', words: '熟客才见得到的好货。' },
  [SHOP_ANSWER]: { tab: '书斋', title: '翰墨书斋', scene: 'caocao-brush-green', words: '一纸诗笺，可换一宝。' },
  [SHOP_YUANZHENG]: { tab: '远征', title: '远征货栈', scene: 'zhaoyun-spadeMoney-bronze', words: '前朝旧币，此处仍收。' },
}
/**
 * The order has to be spelled out, because an object with whole-number keys is walked in ascending
 * order: STANDS would give 1, 95, 97, 98, 100 and so on, not 1, 100, 98, 97, 95.
 */
export const MARKET_ORDER = [SHOP_NORMAL, SHOP_MYSTERY, SHOP_JINGHUN, SHOP_XUEJING, SHOP_JIANGHUN, SHOP_SECRET, SHOP_ANSWER, SHOP_YUANZHENG]
/**
 * A type listed in MARKET_ORDER needs an entry in STANDS, or reading its tab throws while this
 * module loads. The object built here is again walked by ascending number, so it can carry labels
 * by type but not the order of the tabs.
 */
export const MarketViewUI = saleHub('market', Object.fromEntries(MARKET_ORDER.map((type) => [type, STANDS[type]!.tab])))

/** One of its shops. */
export const MarketPageUI = layout(
  whole([
    pageWall(),
    stall(
      'sale/bill/zhuge-bagua-plum.png',
      '神秘商店',
      [
        { wordsTxt: count('', { w: 320, size: 23, align: 'left' }) },
        strip({ w: 316, h: 46 }, [
          line({ w: 300, h: 44, gap: 8 }, [
            { coinImg1: icon(32, { touch: 'self' }), coinTxt1: price('') },
            { coinImg2: icon(32, { touch: 'self' }), coinTxt2: price('') },
          ]),
        ]),
        { timeBox: strip({ w: 316, h: 40 }, { endTime: hint('下批货物：23:59:59', { w: 300, align: 'center' }) }) },
      ],
      { goodsList: list(ShopMainCell, { y: 0, w: 720, bottom: 0, gap: 0 }) },
    ),
  ]),
)

/** What it costs stands right above what the player has. */
const SUM = { w: 190, h: 40 }
const LEFT = { x: 0 }
/**
 * A price begins 10 after the icon of 36 and ends at 46 + 144 = 190, the full width of SUM, so a
 * change to one of these numbers affects the others.
 */
const BESIDE = { x: 46, w: 144 }
/** How many of one of its goods? */
export const ShopBuyAlertUI = layout(
  popup({ title: '购买' }, [
    exhibit(600, { cell: use(ItemCellUI) }, { itemName: name(), nowHave: hint('拥有:99999') }),
    amountLine('tenjian', 'onejian', 'nums', 'oneadd', 'tenadd'),
    line({ gap: 20 }, [
      text('总价'),
      {
        mc1: box(SUM, { icon: icon(36, LEFT), prize: price('', BESIDE) }),
        mc2: box(SUM, { icon2: icon(36, LEFT), prize2: price('', BESIDE) }),
      },
    ]),
    line({ gap: 20 }, [
      text('持有'),
      {
        st1: box(SUM, { icon3: icon(36, LEFT), spenthave: price('', BESIDE) }),
        st2: box(SUM, { icon4: icon(36, LEFT), spenthave2: price('', BESIDE) }),
      },
    ]),
    { sellTime: line({ canget: text('', { w: 560, lines: 2, isHtml: true, align: 'center' }) }) },
    { certain: button('确 定', 'common_json.btn_Normal4') },
  ]),
)
