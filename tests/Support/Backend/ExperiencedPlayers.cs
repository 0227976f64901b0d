using Brakmoor.Shared.Serialization;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Testing;

/// <summary>Creates players who own nothing special, but have done all tutorials.</summary>
public sealed class ExperiencedPlayers : DefaultStateFactory
{
    public override UserProfile MakeDefaultState(Guid userId)
    {
        var profile = base.MakeDefaultState(userId);
        var tutorials = new TutorialModuleState
        {
            CompleteTutorials = ["tutorial_game_hard_1", "tutorial_menu_1", "tutorial_game_soft_1", "tutorial_menu_battle_pass"],
        };
        profile.ModulesDict!.Add(nameof(TutorialModule), RecordSerializer.Serialize(tutorials));
        return profile;
    }
}
