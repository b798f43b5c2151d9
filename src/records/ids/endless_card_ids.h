#pragma once

#include "engine/base/named_enum.h"

// A suit card is 13 x suit + rank.
NAMED_ENUM(PokerCardsId, Undefined = 0,
           // Diamonds
           DiamondAce = 1, DiamondTwo, DiamondThree, DiamondFour, DiamondFive, DiamondSix, DiamondSeven, DiamondEight,
           DiamondNine, DiamondTen, DiamondJack, DiamondQueen, DiamondKing,
           // Clubs
           ClubAce = 14, ClubTwo, ClubThree, ClubFour, ClubFive, ClubSix, ClubSeven, ClubEight, ClubNine, ClubTen,
           ClubJack, ClubQueen, ClubKing,
           // Hearts
           HeartAce = 27, HeartTwo, HeartThree, HeartFour, HeartFive, HeartSix, HeartSeven, HeartEight, HeartNine,
           HeartTen, HeartJack, HeartQueen, HeartKing,
           // Spades
           SpadeAce = 40, SpadeTwo, SpadeThree, SpadeFour, SpadeFive, SpadeSix, SpadeSeven, SpadeEight, SpadeNine,
           SpadeTen, SpadeJack, SpadeQueen, SpadeKing,
           // Closes the suits; no card.
           NumberFinal = 53,
           // Major arcana
           XXIIFool = 54, IMagician, IIPriestess, IIIEmpress, IVEmperor, VHierophant, VILovers, VIIChariot, VIIIJustice,
           IXHermit, XFortune, XIStrength, XIIHangedMan, XIIIDeath, XIVTemperance, XVDevil, XVITower, XVIIStar,
           XVIIIMoon, XIXSun, XXJudgement, XXIWorld,
           // Closes the arcana; no card.
           MajorFinal = 76)

NAMED_ENUM(PokerCardsFlowerType, Diamond = 0, Club, Heart, Spade, Major, Undefined = 422)
