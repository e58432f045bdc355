/*
 * Lets the player fill the gaps in a verse from five words, and shows the reward afterwards. A tap
 * on a word changes bookResults in the store and sends a message, and `draw` then copies the store
 * into the gaps. `turn` lays the verse out again only when the book or the count of tries has
 * changed, so `blanks` and bookResults begin each try together.
 */
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { set } from '#set'
import { DB, type Item, tip } from '#state'
import { celebration } from '#windows/celebration'
import { AffairBookSuccViewUI, AffairBookViewUI, AffairBookWordUI } from './affairs.layout'

const db = DB.ins.affairDB
const WIDE = 50
const HIGH = 55
/**
 * The width in which the verse is centred by its longest line: seven characters take 350, which
 * leaves 115 on either side.
 */
const ROOM = 580

/** A verse with words missing, and some that might be them. */
export class AffairBookView extends panel(AffairBookViewUI) {
  static NAME = 'AffairBookView'
  /**
   * The book whose verse is on screen; the answer is sent under this number.
   */
  private shown = 0
  /** The try to which the places belong: news of other duties leave them alone. */
  private attempt = ''
  private blanks: InstanceType<typeof AffairBookWordUI>[] = []
  override init() {
    super.init()
    const { btnOK, list } = this.ui
    list.clickHandler = (index) => {
      // turnBook returns false when the word is new and no place is free, and then nothing needs
      // drawing.
      if (db.turnBook(list.dataSource[index]!)) mvc.send('AFFAIR_BOOK_SELECTED')
    }
    btnOK.setClickHandler(() => {
      if (db.checkBookHasEmpty()) return tip('主公 修撰并未完成，请完成修撰后进行提交')
      ModuleMgr.affairModule.requestAffairBook(this.shown, db.bookResults.map(({ id }) => id).join(','))
    })
  }
  override onOpen() {
    super.onOpen()
    mvc.on('AFFAIR_INFO', this.turn, this)
    // Forgetting the last try makes `turn` start afresh on reopening, even for the same book.
    this.attempt = ''
    this.turn()
  }
  /** To the verse of the day, with all its places empty. */
  private turn() {
    const { msgInfo, book } = db
    const now = `${msgInfo?.bookId}/${msgInfo?.bookTimes}`
    if (!msgInfo || !book || now === this.attempt) return
    this.attempt = now
    this.shown = msgInfo.bookId
    db.clearBook()
    const { wordPanel, list } = this.ui
    const choices = [book.select1, book.select2, book.select3, book.select4, book.select5].map((word, i) => ({ id: i + 1, word }))
    // `right` counts the choices from 1, the array from 0.
    const missing = book.right.map((n) => choices[n - 1]?.word)
    const lines = book.verse.split('*')
    const left = (ROOM - WIDE * Math.max(...lines.map(({ length }) => length))) / 2
    wordPanel.removeChildren()
    this.blanks = []
    for (const [row, line] of lines.entries())
      for (const [column, word] of [...line].entries()) {
        const one = wordPanel.ac(set(new AffairBookWordUI(), { x: left + WIDE * column, y: HIGH * row }))
        // Gaps are found by comparing characters, so a missing word has to be a single character
        // that stands once in the verse; otherwise the gaps and bookResults fall out of step.
        const isMissing = missing.includes(word)
        one.blankImg.visible = isMissing
        one.wordLb.text = isMissing ? '' : word
        if (isMissing) this.blanks.push(one)
      }
    list.dataSource = choices
    this.draw()
  }
  override draw() {
    const { txtTimes, list } = this.ui
    txtTimes.text = `剩余修撰次数：<font color="#4c8b72">${db.getBookTimes()}</font>`
    // Gaps are collected in reading order, and the first gap shows the first entry of bookResults.
    for (const [i, { wordLb }] of this.blanks.entries()) set(wordLb, { text: db.bookResults[i]?.word ?? '', color: '#b92b20' })
    for (const one of list.cells) one.imgSel.visible = db.checkBookExit(one.dataSource?.id ?? 0)
  }
}

export class AffairBookSuccView extends celebration(AffairBookSuccViewUI, 'affairBook', 60)<readonly Item[]> {
  static NAME = 'AffairBookSuccView'
  override draw() {
    this.ui.list.dataSource = [...this.param]
  }
}
