using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Opens the window that sells the pass.</summary>
public sealed class BPBuyPassButton() : SignalButton<BuyBattlePassButtonPressedSignal>("Menu/UI/BattlePass/GetPass");
