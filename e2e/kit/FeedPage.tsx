/*
 * Draws the home feed's parts in one long page, from fixed records and sandbox data. FeedPage
 * first dispatches an outlet, order types, a user, coins and a header record into the app state,
 * and then renders the components. The header records are not handed to HomeHeaderSection as a
 * prop: the buttons below it dispatch another record, and the app state carries it from there.
 * Banners, offers and HTML take their data through props instead. The small helper components at
 * the end only wrap repeated markup.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../App/Components/AppText'
import { FeedBanner } from '../../App/Components/feed/FeedBanner'
import { HomeHeader } from '../../App/Components/feed/HomeHeader'
import { HomeHeaderSection } from '../../App/Components/feed/HomeHeaderSection'
import { OfferCard } from '../../App/Components/feed/OfferCard'
import { OffersCarousel } from '../../App/Components/feed/OffersCarousel'
import { HtmlText } from '../../App/Components/HtmlText'
import { ListHeader } from '../../App/Components/ListHeader'
import { PagedCarousel } from '../../App/Components/PagedCarousel'
import { PressableOpacity } from '../../App/Components/PressableOpacity'
import { FONT_STYLE } from '../../App/config/brand'
import * as types from '../../App/core/AppActionTypes'
import { dispatchAction } from '../../App/core/AppContext'
import type { BannerEntry, FeedRow } from '../../App/records/feed'
import { buildOrderTypeList } from '../../App/services/outlets/orderTypes'
import { Colors } from '../../App/theme/Colors'
import { outlets } from '../../sandbox/data/outlets'
import { promos } from '../../sandbox/data/promos'

/**
 * Gives an absolute URL on the origin that served the page, so 'farmhouse' becomes
 * /uploads/5/farmhouse.webp there. It reads the browser's location while the module loads, so the
 * module needs a browser.
 */
const imageUrl = (name: string) => `${location.origin}/uploads/5/${name}.webp`
const animation = `${location.origin}/uploads/5/free_delivery.json`
/**
 * A copy with its own header image. Setting the field on outlets[0] itself would change the
 * sandbox record for each module that imports it.
 */
const outlet = { ...outlets[0]!, header_img: imageUrl('farmhouse') }

/**
 * Returns a JSON string, not an array, because header_featured_data holds its tiles as text.
 * tiles('cola') gives {"list":[{"image":"cola.webp","slug":"cola","name":"cola"}]}. The image is a
 * bare file name here, unlike the absolute URLs of the banners.
 */
const tiles = (...items: string[]) =>
  JSON.stringify({ list: items.map(item => ({ image: `${item}.webp`, slug: item, name: item })) })
/**
 * Each key is both the label of a button and the key by which dress() finds the record, so a new
 * entry gets its button without further code. The records leave out different fields on purpose:
 * one has a single colour, one has no banner, and null stands for having no record at all.
 */
const headers: Record<string, FeedRow | null> = {
  'No record': null,
  'Two colours, banner, three tiles': {
    action_type: '6',
    sub_action_type: '3',
    gradientStartColor: '#006630',
    gradientEndColor: '#138f4c',
    banner: imageUrl('banner-two-for-one'),
    banner_width: 1080,
    banner_height: 433,
    header_featured_data: tiles('farmhouse', 'chicken-tikka', 'lava-cake'),
  },
  'Light, one colour, two tiles': {
    theme: 1,
    gradientStartColor: '#fce4b3',
    header_featured_data: tiles('margherita', 'iced-tea'),
  },
  'Image behind, many tiles': {
    bgImage: imageUrl('story-oven'),
    gradientStartColor: '#8a2f0c',
    header_featured_data: tiles('farmhouse', 'chicken-tikka', 'pepperoni', 'lava-cake', 'cola'),
  },
  Animation: {
    gradientStartColor: '#006630',
    gradientEndColor: '#138f4c',
    banner: animation,
    header_featured_data: tiles('farmhouse', 'chicken-tikka', 'lava-cake'),
  },
}

/**
 * One word supplies the id, the title and the file name, so 'new' loads banner-new.webp. The page
 * depends on there being three entries: the first two fill the grid of two, all three fill the
 * grid of three, and the first also stands alone.
 */
const banners: BannerEntry[] = ['free-delivery', 'new', 'coins'].map(name => ({
  id: name,
  image: imageUrl(`banner-${name}`),
  title: name,
}))

/** Shows the header of the home screen, banners, offers, titles and HTML texts. */
export function FeedPage() {
  // Has to be a key of headers, since the initializer below looks it up. A renamed key has to be
  // renamed here too; the type checker would not notice, because the keys are plain strings.
  const [name, setName] = useState('Two colours, banner, three tiles')
  // Uses the state initializer for its timing: it runs during the first render, before the child
  // components render, and not again on later renders. In an effect, the children would render
  // once before these dispatches. The initializer returns nothing, and its state is not kept.
  useState(() => {
    dispatchAction({ type: types.UPDATE_CURRENT_STORE, currentStoreData: outlet })
    // Built from the same outlet that was just made the current one, so that the order types and
    // the store agree.
    dispatchAction({ type: types.UPDATE_ORDER_TYPE_LIST, orderTypeList: buildOrderTypeList(outlet) })
    // The same order type that HomeHeaderSection gets as currentOrderType below. Change both
    // together.
    dispatchAction({ type: types.UPDATE_ORDER_TYPE, orderType: 1 })
    dispatchAction({ type: types.UPDATE_USER_DATA, userData: { name: 'asha kulkarni' } })
    dispatchAction({ type: types.UPDATE_BV_COINS_VALUE, bvCoinsValue: '245.6' })
    dispatchAction({ type: types.UPDATE_WALLET_DATA, walletData: { walletName: 'Brivola Coins' } })
    dispatchAction({ type: types.UPDATE_HEADER_RESPONSE, headerResponse: headers[name]! })
  })
  // Switches the header by replacing the record in the app state; the outlet, user and coins stay
  // as they were set at the start.
  function dress(next: string) {
    setName(next)
    // The assertion only quiets the type checker. For 'No record' the value sent is really null.
    dispatchAction({ type: types.UPDATE_HEADER_RESPONSE, headerResponse: headers[next]! })
  }
  // The carousel's page is narrower than the window, so that a part of the next banner can be
  // seen: a window 390 wide gives pages of 300. The width is read on render, so resizing alone
  // does not change it. The Tooltip button only ever sends true; hiding the tooltip is not done
  // from here.
  return (
    <View style={styles.page}>
      <HomeHeaderSection currentOrderType={1} checkDineInOptions={() => {}} />
      <View style={styles.choices}>
        {Object.keys(headers).map(header => (
          <Choice key={header} name={header} onPress={() => dress(header)} />
        ))}
        <Choice
          name="Tooltip"
          onPress={() => dispatchAction({ type: types.UPDATE_SHOW_LOC_TOOLTIP, showLocTooltip: true })}
        />
      </View>
      <ListHeader title="Top Offers" />
      <OffersCarousel promosList={promos} source="home" />
      <ListHeader title="Hot from the oven" icon={imageUrl('farmhouse')} />
      <PagedCarousel pageWidth={window.innerWidth / 1.3} isLooping autoplayMs={3000}>
        {banners.map(item => (
          <FeedBanner key={String(item.id)} type="spotlight" parentItem={{}} item={item} src={item.image} />
        ))}
      </PagedCarousel>
      <ListHeader title="Best of Brivola" uppercaseDisabled onViewAllClick={() => {}} />
      <FeedBanner
        parentItem={{ action_type: '1', promo: 'PIZZA100' }}
        src={imageUrl('banner-free-delivery')}
        title="For the whole table"
        desc="₹100 off orders above ₹499 with a pizza."
        promo="PIZZA100"
      />
      <Part name="Small: grid of two and of three, one alone">
        <View style={styles.row}>
          {banners.slice(0, 2).map(item => (
            <Small key={String(item.id)} item={item} subViewType="grid" rowElements={2} />
          ))}
        </View>
        <View style={styles.row}>
          {banners.map(item => (
            <Small key={String(item.id)} item={item} subViewType="grid" rowElements={3} />
          ))}
        </View>
        <Small item={banners[0]!} subViewType="singleItemGrid" />
      </Part>
      <Part name="Upright">
        <View style={styles.row}>
          {['story-oven', 'story-garden'].map(story => (
            <FeedBanner key={story} type="vertical" parentItem={{}} src={imageUrl(story)} title={story} />
          ))}
        </View>
      </Part>
      <Part name="Animation, video">
        <FeedBanner type="lottie" parentItem={{}} src={animation} title="Free delivery" />
        <FeedBanner
          type="video"
          parentItem={{
            banner: 'https://youtu.be/abcdefghijk',
            title: 'How we bake',
            description: 'Ninety seconds at 400 degrees',
          }}
        />
      </Part>
      <Part name="An image that never loads">
        <FeedBanner parentItem={{}} src={imageUrl('nothing-here')} title="Missing" />
      </Part>
      <Part name="Menu: with offers, with an image above, compact">
        <HomeHeaderSection isMenu promosList={promos} reviewData={{ avg_rating: '4.6', rating_count: '2184' }} />
        <HomeHeaderSection isMenu menuWithHeader promosList={promos.slice(0, 1)} />
        <View style={styles.dark}>
          <HomeHeaderSection isMenu animatedMenuHeader />
        </View>
        <HomeHeader scrollAnimation />
      </Part>
      <Part name="Offers on payments and on bills">
        <OffersCarousel promosList={promos} source="payment_gateway" />
        <OfferCard item={{ title: 'Only a title' }} source="payment_gateway" />
        <OffersCarousel
          promosList={[
            { discount_pct: '15', MOV: '800' },
            { discount_pct: '10', MOV: '400' },
          ]}
          screenName="TessaraPayScreen"
        />
      </Part>
      <ListHeader title="Safety first" enableKnowMore />
      <ListHeader title="The second look" isNewUi />
      <Part name="HTML">
        <View style={styles.text}>
          <HtmlText html={article} />
        </View>
      </Part>
    </View>
  )
}

/**
 * Passes the layout props on unchanged. The parent record lists all three banners even where a row
 * shows two, so the number in a row comes from rowElements and not from that list.
 */
const Small = ({ item, ...layout }: { item: BannerEntry; subViewType: string; rowElements?: number }) => (
  <FeedBanner type="small" {...layout} parentItem={{ items_banners: banners }} item={item} src={item.image} />
)

const Choice = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <PressableOpacity role="button" onPress={onPress}>
    <AppText style={styles.choice}>{name}</AppText>
  </PressableOpacity>
)

const Part = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.part}>
    <AppText style={styles.name}>{name}</AppText>
    {children}
  </View>
)

/**
 * Mixes tidy and untidy HTML: entities, a link, an image, list items without closing tags, and a
 * script. If the script ran, it would empty the whole page, which could not be overlooked. The
 * text is put together while the module loads, so imageUrl has to be defined above it.
 */
const article = `
<h2>How we make our dough</h2>
<p>It rests for <b>two days</b>, and only then it meets <i>tomato</i> &amp; mozzarella.<br>Nothing else.</p>
<img src="${imageUrl('banner-new')}">
<ul><li>Flour, water, salt</li><li>Time &ndash; <a href="https://example.com">read more</a></li></ul>
<ol><li>Stretch it<li>Bake it</ol>
<blockquote>Patience is the best topping.</blockquote>
<script>document.body.innerHTML = ''</script>`

const styles = StyleSheet.create({
  page: { gap: 10, paddingBottom: 40, backgroundColor: Colors.homeBg },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 15 },
  choice: { padding: 6, borderRadius: 6, fontSize: 12, backgroundColor: Colors.white },
  part: { gap: 12, marginTop: 16 },
  name: { marginHorizontal: 15, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 15, color: Colors.orange },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
  dark: { backgroundColor: Colors.appColor },
  text: { padding: 15, backgroundColor: Colors.white },
})
