#pragma once

#include "engine/base/named_enum.h"

NAMED_ENUM(BossChallengeId, BC_KerisGor = 0, BC_Tarvubis, BC_Osiris, BC_Pele, BC_Zoziga, BC_SeaQueen, BC_Special = 1000,
           BC_SkillBooks = 1100, BC_Event_OpenBeta = 10000)

// One for each difficulty of a boss challenge, each fight of the heroes, and the draft.
NAMED_ENUM(ChallengeId, BC_KerisGor_Normal = 0, BC_KerisGor_Hard, BC_KerisGor_EZ, BC_Tarvubis_Normal = 10,
           BC_Tarvubis_Hard, BC_Tarvubis_EZ, BC_Osiris_Normal = 20, BC_Osiris_Hard, BC_Osiris_EZ, BC_Pele_Normal = 30,
           BC_Pele_Hard, BC_Pele_EZ, BC_Zoziga_Normal = 40, BC_Zoziga_Hard, BC_Zoziga_EZ, BC_SeaQueen_Normal = 50,
           BC_SeaQueen_Hard, BC_SeaQueen_EZ, BC_HappyBirthday = 1000, BC_SkillBooks_Neutral = 1100, BC_SkillBooks_Epic,
           BC_SkillBooks_Legendary, BC_SkillBooks_ZhuangBi, BC_Event_OpenBeta_Laut = 10000,
           BC_Event_OpenBeta_Neighbourhood, BC_Event_OpenBeta_Hawaii, BC_Event_OpenBeta_Eggy,
           HC_Neighbourhood_1 = 20000, HC_Neighbourhood_2, HC_Neighbourhood_3, HC_Neighbourhood_4, HC_Neighbourhood_5,
           HC_Neighbourhood_6, HC_Laut_1 = 20100, HC_Laut_2, HC_Laut_3, HC_Laut_4, HC_Laut_5, HC_Laut_6,
           HC_Hawaii_1 = 20200, HC_Hawaii_2, HC_Hawaii_3, HC_Hawaii_4, HC_Hawaii_5, HC_Hawaii_6, HC_Eggy_1 = 20300,
           HC_Eggy_2, HC_Eggy_3, HC_Eggy_4, HC_Eggy_5, HC_Eggy_6, HC_Seabie_1 = 20400, HC_Seabie_2, HC_Seabie_3,
           HC_Seabie_4, HC_Seabie_5, HC_Seabie_6, DC_Draft = 30000)
