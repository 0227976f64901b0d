using MorvelLib.SharedLogic.Modules;

namespace Common.Core.Features.Stats;

/// <summary>Names one configuration record: an item of the tables at a tier and an upgrade level.</summary>
public readonly record struct StatsDescriptor(string? Id, ItemType Type, int Tier, int UpgradeLevel);
