#pragma once
#include "platform/core/Enum.h"

// All items that a hero can use.
ENUM(EItemId, int32_t, None = 0, Weapon_Mp5 = 1, Weapon_Stg44 = 2, Weapon_Vector = 3, Weapon_Kar98 = 4, Weapon_M4a1 = 5,
     Weapon_Ak47 = 6, Weapon_P90 = 7, Weapon_Scar = 8, Weapon_M24Sniper = 9, Weapon_TechtronLaserM20 = 10,
     Weapon_HughesRocketRifle = 11, Weapon_TechtronLaserM50 = 12, Weapon_PlasmaRifle = 13, Weapon_PlasmaRifleSmall = 14,
     Weapon_Rifle3000 = 15, Weapon_Smg3000 = 16, Weapon_AlienLaserRifle = 17, Weapon_GoldenAK47 = 18,
     Weapon_PhantomRocketLauncher = 19, Weapon_DragonPlasmaRifle = 20, Weapon_MutantPlasmaRifle = 21,
     Weapon_CommandoPlasmaRifle = 22, Weapon_CasterPlasmaRifle = 23, Weapon_WidowmakerLaserRifle = 24,
     Weapon_GhostbusterRocketLauncher = 25, Weapon_SpiderPlasmaRifle = 26, Weapon_SnakePremiumLaser = 27,
     Armor_ClothVest = 1001, Armor_ClothPants = 1002, Armor_ClothBoots = 1003, Armor_LeatherVest = 1004,
     Armor_LeatherPants = 1005, Armor_LeatherBoots = 1006, Armor_AdvancedLeatherVest = 1007,
     Armor_AdvancedLeatherPants = 1008, Armor_AdvancedLeatherBoots = 1009, Armor_KevlarVest = 1010,
     Armor_KevlarPants = 1011, Armor_KevlarBoots = 1012, Armor_SwatVest = 1013, Armor_SwatPants = 1014,
     Armor_SwatBoots = 1015, Armor_MetalVest = 1016, Armor_MetalPants = 1017, Armor_MetalBoots = 1018,
     Armor_AdvancedMetalVest = 1019, Armor_AdvancedMetalPants = 1020, Armor_AdvancedMetalBoots = 1021,
     Armor_EnergoVest = 1022, Armor_EnergoPants = 1023, Armor_EnergoBoots = 1024, Armor_PowerVest = 1025,
     Armor_PowerPants = 1026, Armor_PowerBoots = 1027, Armor_AdvancedPowerVest = 1028, Armor_AdvancedPowerPants = 1029,
     Armor_AdvancedPowerBoots = 1030, Attachment_JokerCard = 2001, Attachment_TeddyBear = 2002,
     Attachment_Injection = 2003, Attachment_Scissors = 2004, Attachment_Lighter = 2005, Attachment_BulletClip = 2006,
     Attachment_GasMask = 2007, Attachment_9VBattery = 2008, Attachment_Bible = 2009, Attachment_Wallet = 2010,
     Attachment_LaserSight = 2011, Attachment_Glasses = 2012, Attachment_Compass = 2013, Attachment_AmmoBelt = 2014,
     Attachment_BossTotem = 2015, Attachment_Flask = 2016, Attachment_Wrench = 2017, Attachment_Radio = 2018,
     Attachment_Flashlight = 2019, Minion_Drone = 3001, Minion_Wanderer = 3002, Minion_Sherif = 3003,
     Minion_Soldier = 3004, Minion_DarkNun = 3005, Minion_Bloody = 3006, Minion_Biker = 3007, Minion_Sniper = 3008,
     Minion_Mech = 3009, SuperItem_FreezeWave = 4001, SuperItem_TimeMachine = 4002, SuperItem_Grenade = 4003,
     SuperItem_Psycho = 4004, SuperItem_Harpoon = 4005, SuperItem_AutomatedTurret = 4006, SuperItem_Boxer = 4007,
     SuperItem_MolotovCoctail = 4008, SuperItem_Blades = 4009)
