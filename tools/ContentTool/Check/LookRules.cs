namespace Brakmoor.ContentTool;

/// <summary>Models and pictures are code, so a new row in a table has none until somebody writes it.</summary>
internal static class LookRules
{
    public static void Check(GameContent book, Findings findings)
    {
        var pages = book.Pages;
        var models = GameCode.WordsIn("Content", "Vehicles");
        UpgradableItemDef[] parts = [.. pages.ChassisDefs, .. pages.WeaponDefs, .. pages.SuspensionDefs];
        foreach (var part in parts)
            findings.Expect(models.Contains(part.Id), $"{part.Id}: has no model yet, docs/vehicles.md says how to add one");

        var icons = JsonTable.Read<Dictionary<string, string>>(Path.Combine(book.Folder, "icons.json"));
        var abilities = book.Balance.Abilities.Select(row => row.Id.Replace("ability_", "")).Concat(book.Balance.Passives.Select(row => row.Id));
        findings.ExpectKnown("icons.json", abilities.Select(id => id.Replace('_', '-')), icons.Keys);

        var pictures = GameCode.WordsIn("Content", "Pictures");
        BattlePassChallenge[] challenges = [.. pages.BattlePassDailyChallenges, .. pages.BattlePassEpicChallenges];
        foreach (var challenge in challenges)
        {
            findings.Expect(pictures.Contains(challenge.Id) || pictures.Contains($"{challenge.ChallengeType}"),
                $"{challenge.Id}: has no picture, for ChallengeIcons.cs has none for challenges of type {challenge.ChallengeType}");
        }
        foreach (string item in pages.ChestDefs.Select(row => row.Id).Concat(pages.PerkDefs.Select(row => row.Id)))
            findings.Expect(pictures.Contains(item), $"{item}: has no picture");

        var themes = GameCode.WordsIn("Content", "Store");
        foreach (var offer in pages.OfferDefs)
            findings.Expect(themes.Contains(offer.Theme), $"{offer.Id}: there is no theme '{offer.Theme}'");
    }
}
