using Brakmoor.Client.Ui.Framework;

namespace QV.UI.StrategicMap;

/// <summary>Names a mode's sliding content and creates its setup data.</summary>
public abstract class StrategicModeSetupDataProviderBase
{
    public abstract string TemplatePath { get; }

    public virtual SetupDataContainer MakeData() => new();
}

/// <summary>The casual mode.</summary>
public sealed class CasualModeSetupDataProvider : StrategicModeSetupDataProviderBase
{
    public override string TemplatePath => CasualModePanelContent.CasualPath;
}

/// <summary>The rating mode.</summary>
public sealed class RatingModePanelDataProvider(RatingModePanelSetupData data) : StrategicModeSetupDataProviderBase
{
    public override string TemplatePath => RatingModePanelContent.RatingPath;

    public override SetupDataContainer MakeData() => new SetupDataContainer().Set(data);
}

/// <summary>The ticket item of a rating mode, and the product that one battle costs.</summary>
public sealed record RatingModePanelSetupData(string TicketId, string ProductId);
