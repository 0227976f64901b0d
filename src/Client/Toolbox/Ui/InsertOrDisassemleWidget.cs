using System.Collections;
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;
using QV.UI;
using QV.UI.Menu;
using QV.UI.Menu.Inventory;

namespace QV.UI.Menu.Disassembling;

/// <summary>One button that asks either to choose items or to recycle them.</summary>
public sealed class InsertOrDisassemleWidget : Element
{
    public InsertOrDisassemleWidget()
    {
        Children = [Button = new Button()];
        SetState(State.Insert);
    }

    public enum State { Insert = 0, Disassemble = 1 }

    public Button Button { get; }

    public void SetState(State state)
    {
        Button.Role = state == State.Disassemble ? Role.Risk : Role.Main;
        Button.Text = state == State.Disassemble ? "Menu/UI/Disassembling/Recycle" : "Menu/UI/Disassembling/Choose";
    }
}
