#pragma once

// The platform that the game was built for: a phone.
namespace CPlatform {
constexpr bool IsEditor = false;
constexpr bool IsAndroidPlatform = true;
constexpr bool IsIosPlatform = false;
constexpr bool IsStandalone = false;
constexpr bool IsWindows = false;
constexpr bool IsMac = false;
constexpr bool IsLinux = false;
constexpr bool IsMobilePlatform = true;
constexpr bool IsAndroidDevice = true;
constexpr bool IsIosDevice = false;
constexpr bool IsMobileDevice = true;
constexpr bool IsStandaloneOrEditor = false;
} // namespace CPlatform
