/*
 * Runs seven checks in list order over one state, all writing to the collection the caller passes
 * in. The verdict comes from that collection's error count and not from what each check returns,
 * so errors present on entry also make it false.
 */
namespace ServerShared.GlobalConflict;

/// <summary>Runs all validators. One that throws is reported, and does not hide the findings of the others.</summary>
public sealed class GlobalConflictValidatorDummy : IGlobalConflictValidator
{
    private readonly IGlobalConflictValidator[] _validator =
    [
        new ValidateBasics(),
        new ValidateBaseNodeForTeam(),
        new ValidateTeams(),
        new ValidateDonationBonusLevels(),
        new ValidateStages(),
        new ValidatePointOfInterest(),
        new ValidateQuests(),
    ];

    public bool IsValid(GlobalConflictState state, ValidatorMessageCollection messages)
    {
        foreach (var validator in _validator)
        {
            try
            {
                // Findings added before an exception stay in the collection.
                validator.IsValid(state, messages);
            }
            catch (Exception failure)
            {
                messages.Add(MessageLevel.Error, $"{validator.GetType().Name} validator failed with error {failure}\n");
            }
        }

        return messages.Errors == 0;
    }
}
