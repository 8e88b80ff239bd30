import { StyleSheet } from 'react-native'
import { Loader } from '../../Components/states/Loader'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { Image } from '../../platform/Image'
import { Images } from '../../theme/Images'
import { NothingFound, PlaceList, PlaceSearchPage } from './PlaceSearchPage'
import { usePlaceSuggestions } from './usePlaceSuggestions'

/** Searches for any place by name, with the suggestions of an external service. */
export function PlaceSuggestionSearch({ getData, onCurrentLocationPress }: Routes['LocalityAddressFlowScreen']) {
  const { text, type, suggestions, isLoading, hasFoundNothing, choose } = usePlaceSuggestions(place => {
    getData({ item: place })
    NavigationService.goBack()
  })
  function chooseCurrentLocation() {
    if (!onCurrentLocationPress) return
    onCurrentLocationPress()
    NavigationService.goBack()
  }
  return (
    <>
      <PlaceSearchPage startsWithKeyboard text={text} onType={type}>
        <PlaceList
          places={['Use your Current Location']}
          idOf={name => name}
          nameOf={name => name}
          icon={Images.gps_icon}
          onChoose={chooseCurrentLocation}
        />
        {suggestions.length > 0 && (
          <PlaceList
            places={suggestions}
            idOf={place => place.place_id}
            nameOf={place => place.description}
            onChoose={choose}
          />
        )}
        {hasFoundNothing && !isLoading && <NothingFound text="No results found!" />}
        {!isLoading && <Image source={Images.powered_by_google} contentFit="contain" style={styles.source} />}
      </PlaceSearchPage>
      <Loader show={isLoading} />
    </>
  )
}

const styles = StyleSheet.create({ source: { alignSelf: 'center', width: 150, height: 24 } })
