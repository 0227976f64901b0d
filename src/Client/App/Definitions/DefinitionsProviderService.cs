/*
 * Hands out the two objects it was constructed with through explicit interface members, so the
 * IDataProvider type a caller asks for decides which one it gets.
 */
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.Client.App;

/// <summary>Provides the tables and the texts.</summary>
public sealed class DefinitionsProviderService(Definitions definitions, LocalizationDefContainer texts)
    : IDataProvider<Definitions>, IDataProvider<LocalizationDefContainer>
{
    Definitions IDataProvider<Definitions>.Data => definitions;

    LocalizationDefContainer IDataProvider<LocalizationDefContainer>.Data => texts;
}
